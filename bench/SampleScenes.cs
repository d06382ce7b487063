using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Bench;

/// <summary>Synthetic scenes, each for one kind of load.</summary>
static class SampleScenes
{
    const int Columns = 40;
    const int Rows = 50;

    public static readonly IReadOnlyDictionary<string, Func<Measurement>> All = new Dictionary<string, Func<Measurement>>
    {
        // 2,000 nodes: none of them moves, 200 neighbors move, or 200 all over the screen.
        ["static"] = () => Measure(scene => AddTiles(scene, _ => false)),
        ["moving-together"] = () => Measure(scene => AddTiles(scene, index => index < 200)),
        ["moving-scattered"] = () => Measure(scene => AddTiles(scene, index => index % 10 == 0)),

        // A list of cards like those in the game, at rest and while it scrolls.
        ["list"] = () => Measure(scene => AddList(scene)),
        ["scrolling"] = () => Measure(scene => AddList(scene).Node.Add(new Scroller())),
    };

    static Measurement Measure(Action<Scene> build)
    {
        using var game = new Headless();
        build(App.Scenes.Active);
        return Measurement.Of(game);
    }

    static void AddTiles(Scene scene, Func<int, bool> moves)
    {
        var size = Screen.Size / new Vector2(Columns, Rows);
        for (var y = 0; y < Rows; y++)
        {
            var row = scene.Root.AddChild("Row").Size(Screen.Size.X, size.Y).At(Anchor.BottomLeft, 0, y * size.Y);
            for (var x = 0; x < Columns; x++)
            {
                var tile = row.AddChild("Tile").Size(size.X - 4, size.Y - 4).At(Anchor.BottomLeft, x * size.X, 0);
                tile.Add(new Tile());
                if (moves(y * Columns + x)) tile.Add(new Wobble());
            }
        }
    }

    static ScrollArea AddList(Scene scene)
    {
        scene.Root.Add(new Image { Picture = Pictures.Find("Brand/night"), Fit = PictureFit.Cover });
        var cards = Column().Gap(Spacing.Medium).Pad(Spacing.Side);
        for (var i = 1; i <= 30; i++)
        {
            var title = Column(Line($"Tournament {i}", Styles.Heading), Line($"{i * 7} players", Styles.Small)).Gap(Spacing.Tiny);
            Card(Row(Item("trophy-gold", 120), title.Grow(), Item("gem", 64), Line($"{i * 250}", Styles.Number)).Gap(Spacing.Medium)).Parent = cards;
        }

        var list = Scroll(cards).Fill();
        list.Node.Parent = scene.Root;
        return list;
    }

    sealed class Tile : Graphic
    {
        static readonly SKPaint Paint = new() { Color = Palette.Violet, IsAntialias = true };

        protected override void Draw(SKCanvas canvas, Vector2 size) => canvas.DrawRect(0, 0, size.X, size.Y, Paint);
    }

    sealed class Wobble : Component
    {
        protected override void OnUpdate() => Node.Rotation = 20 * MathF.Sin((float)App.Clock.Time * 5);
    }

    sealed class Scroller : Component
    {
        protected override void OnUpdate() => Node.Get<ScrollArea>()!.Offset = new(0, 1000 + 1000 * MathF.Sin((float)App.Clock.Time));
    }
}
