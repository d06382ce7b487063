using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Engine.Tests.World;

public sealed class CameraTests : IDisposable
{
    readonly Headless _game = new();
    readonly Camera _camera;

    public CameraTests()
    {
        _camera = new Node { Parent = App.Scenes.Active.Root }.Fill().Add(new Camera { HalfHeight = 8 });
        _game.Frame();
    }

    [Fact]
    public void Screen_space_children_stay_in_place_when_the_camera_moves()
    {
        var sign = new Node { IsScreenSpace = true, Parent = _camera }.Size(100, 50).At(Anchor.Right, -40);
        var piece = new Node { Parent = _camera, Position = new(2, 1) };
        _camera.Center = new(30, 5);
        Assert.Equal(new Rect(Screen.Size.X - 140, Screen.Size.Y / 2 - 25, 100, 50), sign.ScreenRect);

        sign.WorldPosition = _camera.WorldToScreen(piece.WorldPosition);
        Assert.True(Vector2.Distance(piece.ScreenRect.Center, sign.WorldPosition) < 0.01f);
        Assert.Equal((_camera.Node, App.Scenes.Active.Root), (piece.World, sign.World));
    }

    /// <summary>An icon that is scaled down in the world isn't rasterized at its size in the interface.</summary>
    [Theory]
    [InlineData(1), InlineData(0.5f), InlineData(0.01f)]
    public void The_resolution_of_a_graphic_follows_its_scale_in_the_world(float scale)
    {
        var graphic = new Node { Parent = new Node { Parent = _camera, Scale = new(scale) } }.Add(new PixelScaleProbe());
        Assert.InRange(graphic.Pixels, 120 * scale, 8 * 120 * scale);
    }

    [Fact]
    public void Overlapping_camera_shakes_fade_out_and_leave_the_camera_in_place()
    {
        _camera.Shake(1, 0.5);
        _camera.Shake(0.5f, 0.8);
        var (early, late) = (Strongest(0.4), Strongest(0.35));
        Assert.True(early > late && late > 0, $"{early} then {late}");
        _game.Run(0.2);
        Assert.True(Strongest(0.1) < 0.01f);

        float Strongest(double seconds)
        {
            var strongest = 0f;
            for (var time = 0.0; time < seconds; time += 1 / 60.0)
            {
                _game.Frame();
                strongest = Math.Max(strongest, Vector2.Distance(Screen.Size / 2, _camera.WorldToScreen(default)));
            }

            return strongest;
        }
    }

    public void Dispose() => _game.Dispose();

    sealed class PixelScaleProbe : Graphic
    {
        public float Pixels => PixelScale;

        protected override void Draw(SKCanvas canvas, Vector2 size) { }
    }
}
