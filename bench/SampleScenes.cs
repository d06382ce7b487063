using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Bench;

/// <summary>Made-up scenes that show what nodes cost, whatever they draw.</summary>
static class SampleScenes
{
    const int Columns = 40;
    const int Rows = 50;

    public static readonly IReadOnlyDictionary<string, Action<Scene>> All = new Dictionary<string, Action<Scene>>
    {
        ["idle"] = scene => AddTiles(scene, _ => false),
        ["moving"] = scene => AddTiles(scene, index => index % 10 == 0),
        ["stirring"] = scene => AddTiles(scene, index => index < 200),
    };

    // Rows of tiles, as a list on a screen has them.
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

    sealed class Tile : Graphic
    {
        static readonly SKPaint Paint = new() { Color = Color.Parse("#6d52d9"), IsAntialias = true };

        protected override void Draw(SKCanvas canvas, Vector2 size) => canvas.DrawRect(0, 0, size.X, size.Y, Paint);
    }

    sealed class Wobble : Component
    {
        protected override void OnUpdate() => Node.Rotation = 20 * MathF.Sin((float)App.Clock.Time * 5);
    }
}
