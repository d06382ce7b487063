/*
 * Keeps the invented products and hands them out in turn, so that ads shown one after another
 * differ. Each entry joins two colors and a particle style made by Drift with one of the animation
 * methods, which is only stored here and runs when Animate is called with the picture's node. Next
 * walks through the list with a counter shared by all callers. The animations use unscaled time.
 */
using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Ads.Local;

static class AdProducts
{
    /// <summary>
    /// A random start from 0 to 99 keeps the first product from being the same in each run.
    /// Starting at 44, for example, 44 % 6 = 2 gives the cactus, and the next call gives the toast.
    /// </summary>
    static int _next = Random.Shared.Next(100);

    public static IReadOnlyList<AdProduct> All { get; } =
    [
        new("Fish")
        {
            Light = Color.Parse("#2CB7DC"),
            Dark = Color.Parse("#0B3F8F"),
            Particles = Drift(Pictures.Find("Ads/bubble"), Color.White),
            Animate = Swim,
        },
        new("Snail")
        {
            Light = Color.Parse("#72C95A"),
            Dark = Color.Parse("#0F7A5C"),
            Particles = Drift(Shapes.Dot, Color.Parse("#E9FFB0"), Palette.GoldLight),
            Animate = Crawl,
        },
        new("Cactus")
        {
            Light = Color.Parse("#FF9B5E"),
            Dark = Color.Parse("#C2305E"),
            Particles = Drift(Pictures.Icon("heart"), Color.White, Color.Parse("#FFC0CF")),
            Animate = Squeeze,
        },
        new("Toast")
        {
            Light = Color.Parse("#FFA42B"),
            Dark = Color.Parse("#C93F2A"),
            Particles = Drift(Shapes.Star, Color.White, Color.Parse("#FFF3B5")),
            Animate = Flip,
        },
        new("Nap")
        {
            Light = Color.Parse("#6C6BE0"),
            Dark = Color.Parse("#17103F"),
            Particles = Drift(Pictures.Find("Ads/z"), Palette.Soft, Palette.TealLight),
            Animate = Breathe,
        },
        new("Socks")
        {
            Light = Color.Parse("#FF9A8C"),
            Dark = Color.Parse("#7B2AA8"),
            Particles = Drift(Shapes.Sparkle, Color.White, Palette.GoldLight),
            Animate = Hop,
        },
    ];

    /// <summary>Returns another product each time.</summary>
    public static AdProduct Next() => All[_next++ % All.Count];

    /// <summary>
    /// The area gets its width from the screen size at the moment the product list is built, once
    /// for the whole run. Particles start at an opacity of 0.8 and fade to nothing, so none
    /// vanishes abruptly.
    /// </summary>
    static ParticleStyle Drift(Picture picture, params Color[] colors) => new()
    {
        Picture = picture,
        Rate = 5,
        Loops = true,
        Area = ParticleArea.Edge(Screen.Size.X),
        Spread = 30,
        Speed = new(160, 380),
        Size = new(24, 84),
        Rotation = new(-25, 25),
        Spin = new(-20, 20),
        Lifetime = new(4, 7),
        Colors = colors,
        ColorOverLife = [Color.White.WithAlpha(0.8f), Color.White.WithAlpha(0)],
    };

    static void Swim(Node fish)
    {
        // Bobbing and tilting have different durations, 1.9 and 2.6, so they keep falling out of
        // step and the swimming doesn't look like a short loop.
        fish.MoveBy(new(0, 40), 1.9).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        fish.RotateTo(4, 2.6).From(-4).Ease(Ease.InOutSine).BackAndForth().Unscaled();
    }

    static void Crawl(Node snail)
    {
        snail.At(Anchor.Bottom);
        // The way from -120 to 120 is covered once, 240 units in 20 seconds; after that only the
        // stretching below goes on.
        snail.MoveXTo(120, 20).From(-120).Ease(Ease.Linear).Unscaled();
        snail.ScaleTo(new Vector2(1.06f, 0.95f), 0.9).Ease(Ease.InOutSine).BackAndForth().Unscaled();
    }

    static void Squeeze(Node cactus)
    {
        cactus.At(Anchor.Bottom);
        // Wider while lower: 1.05 * 0.96 is about 1.01, so the cactus seems to keep its volume.
        // One tilt lasts 1.4, exactly a squeeze there and back.
        cactus.ScaleTo(new Vector2(1.05f, 0.96f), 0.7).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        cactus.RotateTo(3, 1.4).From(-3).Ease(Ease.InOutSine).BackAndForth().Unscaled();
    }

    // The toast jumps, turns once around (a flip), and lands upright.
    static void Flip(Node toast)
    {
        // The turn takes 0.84, as long as rise and fall together (0.42 + 0.42). The moves of 220
        // and -220 cancel out, so a round ends at the height where it began; change them only as a
        // pair.
        toast.Sequence()
            .Append(toast.ScaleTo(new Vector2(1.1f, 0.86f), 0.18).Ease(Ease.OutQuad))
            .Append(toast.MoveBy(new(0, 220), 0.42).Ease(Ease.OutQuad))
            .Join(toast.ScaleTo(1, 0.2))
            .Join(toast.RotateTo(-360, 0.84).Ease(Ease.InOutQuad))
            .Append(toast.MoveBy(new(0, -220), 0.42).Ease(Ease.InQuad))
            .Append(toast.ScaleTo(new Vector2(1.14f, 0.84f), 0.09).Ease(Ease.OutQuad))
            .Append(toast.ScaleTo(1, 0.5).Ease(Ease.OutElastic))
            .Interval(1.1)
            .Repeat().Unscaled();
    }

    static void Breathe(Node can)
    {
        can.At(Anchor.Bottom);
        can.ScaleTo(new Vector2(0.97f, 1.05f), 2.2).Ease(Ease.InOutSine).BackAndForth().Unscaled();
    }

    /// <summary>
    /// Two hops, tilted to one side and then to the other. Both moves of a hop cancel out and the
    /// last turn goes back to 0, so the next round starts without a jump.
    /// </summary>
    static void Hop(Node socks) => socks.Sequence()
        .Append(socks.MoveBy(new(0, 90), 0.24).Ease(Ease.OutQuad))
        .Join(socks.RotateTo(5, 0.24))
        .Append(socks.MoveBy(new(0, -90), 0.24).Ease(Ease.InQuad))
        .Append(socks.MoveBy(new(0, 90), 0.24).Ease(Ease.OutQuad))
        .Join(socks.RotateTo(-5, 0.24))
        .Append(socks.MoveBy(new(0, -90), 0.24).Ease(Ease.InQuad))
        .Append(socks.RotateTo(0, 0.3))
        .Interval(0.6)
        .Repeat().Unscaled();
}
