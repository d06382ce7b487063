using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Engine.Tests.Drawing;

public sealed class RendererTests : IDisposable
{
    readonly Headless _game = new();

    /// <summary>Still trees are played back from recordings, so each change is drawn after frames of rest.</summary>
    [Fact]
    public void Changes_show_after_rest()
    {
        var panel = Box(400, Color.Parse("#ff0000"));
        var boxes = Enumerable.Range(0, 6).Select(_ => Box(100, Color.Parse("#00ff00"), panel)).ToList();
        Expect("#00ff00", "red around green");

        boxes[^1].Get<Fill>()!.Color = Color.Parse("#0000ff");
        Expect("#0000ff", "a new colour");
        foreach (var box in boxes) box.AnchoredPosition = new(0, 140);
        Expect("#ff0000", "moved away");
        panel.Layer = 5;
        Box(400, Color.White);
        Expect("#ff0000", "a layer lies above what came later");
        panel.Add(new FadeGroup { Alpha = 0 });
        Expect("#ffffff", "faded out");
    }

    [Fact]
    public void What_changes_while_it_is_recorded_is_drawn_anew()
    {
        var panel = Box(400, Color.Black);
        for (var i = 0; i < 4; i++) Box(10, Color.Black, panel);
        var late = panel.AddChild();
        late.Size = new(400);
        late.Add(new LateColor());
        for (var i = 0; i < 5; i++) _game.Draw(0.1f).Dispose();
        Expect("#00ff00", "the colour it took last");
    }

    public void Dispose() => _game.Dispose();

    static Node Box(float size, Color color, Node? parent = null)
    {
        var node = (parent ?? App.Scenes.Active.Root).AddChild();
        node.Size = new(size);
        node.Add(new Fill { Color = color });
        return node;
    }

    void Expect(string color, string why)
    {
        for (var i = 0; i < 5; i++)
        {
            _game.Frame();
            using var picture = _game.Draw(0.1f);
            Assert.True((SKColor)Color.Parse(color) == picture.GetPixel(54, 96), $"{why}: {picture.GetPixel(54, 96)} in frame {i}");
        }
    }

    /// <summary>Changes its mind in the drawing that is recorded.</summary>
    sealed class LateColor : Graphic
    {
        int _drawings;

        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint { Color = Color };
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
            if (++_drawings == 3) Color = Color.Parse("#00ff00");
        }
    }

    sealed class Fill : Graphic
    {
        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint { Color = Color };
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
        }
    }
}
