using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Desktop;

/// <summary>Something to look at until the game starts here.</summary>
static class Demo
{
    public static void Build(Scene scene)
    {
        scene.Root.Add(new Night());
        for (var i = 0; i < 5; i++)
        {
            var gem = new Node("Gem").Size(120, 120).At(Anchor.Center, (i - 2) * 170);
            gem.Add(new Gem());
            gem.SetParent(scene.Root);
            gem.MoveBy(new(0, 120), 0.6).Delay(i * 0.12).BackAndForth();
        }
    }

    sealed class Night : Graphic
    {
        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(
                    new(0, 0), new(0, size.Y), [Color.Parse("#35237e"), Color.Parse("#120a33")], null, SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
        }
    }

    sealed class Gem : Graphic
    {
        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint { Color = Color.Parse("#ffc53d"), IsAntialias = true };
            canvas.DrawRoundRect(0, 0, size.X, size.Y, 36, 36, paint);
        }
    }
}
