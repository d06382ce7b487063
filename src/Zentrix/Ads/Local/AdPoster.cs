using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.World;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>The full-screen picture of an ad. It is animated and reacts to presses.</summary>
static class AdPoster
{
    const float PictureSize = 800;

    public static Node Build(AdProduct product)
    {
        var rays = new SunRays { Count = 14, DegreesPerSecond = 6, Color = Color.White.WithAlpha(0.1f) };
        var particles = new Node("Particles").With(new Particles { Style = product.Particles, AutoPlay = true, IsUnscaled = true });
        var texts = Column(Name(product), Term($"Ads.{product.Name}Line", Styles.Heading.Centered())).Gap(Spacing.Small).Pad((Spacing.Huge, 0));

        // Static parts have their own nodes, so that they aren't redrawn with the animated ones.
        return Stack(
            new Node("Sky").On(Gradient.Down(product.Light, product.Dark)).Fill(),
            new Node("Rays").With(rays).Size(2420, 2420).At(Anchor.Center, y: -110),
            particles.At(Anchor.Bottom, y: -60),
            Picture(product).At(Anchor.Center, y: -110),
            texts.Fill(new(0, 250, 0, 0)),
            Term("Ads.SmallPrint", Styles.Small.Centered().In(Color.White.WithAlpha(0.75f))).DockBottom(130))
            .Covers().Fill().Named(product.Name);
    }

    static Label Name(AdProduct product)
    {
        var name = Term($"Ads.{product.Name}", Styles.Display.Centered());
        name.Wraps = false;
        name.MaxLines = 1;
        name.MinSize = Styles.Title.Size;
        return name;
    }

    static Button Picture(AdProduct product)
    {
        var picture = Image(Pictures.Find($"Ads/{product.Name.ToLowerInvariant()}")).Size(PictureSize, PictureSize);
        var burst = new Particles { Style = Burst(product.Particles), IsUnscaled = true };
        product.Animate(picture);
        return Button(Stack(new Node("Burst").With(burst), picture).Size(PictureSize, PictureSize), () =>
        {
            burst.Play();
            App.Sounds.PlayOnce(Clips.BlockPickUp);
        });
    }

    static ParticleStyle Burst(ParticleStyle style) => style with
    {
        Burst = 16,
        Rate = 0,
        Loops = false,
        Area = ParticleArea.Circle(PictureSize / 3),
        Spread = 360,
        Speed = new(250, 700),
        Drag = 1,
        Lifetime = new(0.6f, 1.2f),
    };
}
