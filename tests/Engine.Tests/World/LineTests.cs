/*
 * Draws lines and trails below a camera in a headless game and checks single pixels of the
 * picture. The constructor puts the camera into the active scene, the tests add shapes below it
 * and run frames, and Pixel then renders the scene and reads the colour at a world position.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Engine.Tests.World;

public sealed class LineTests : IDisposable
{
    static readonly Color Red = Color.Parse("#ff0000");

    readonly Headless _game = new();
    readonly Camera _camera;

    public LineTests() => _camera = new Node { Parent = App.Scenes.Active.Root }.Fill().Add(new Camera { HalfHeight = 8 });

    [Fact]
    public void A_line_runs_through_its_points()
    {
        new Node { Parent = _camera }.Add(new LineShape { Points = [new(-3, -2), new(-3, 2), new(3, 2)], Color = Red });
        _game.Frame();
        Assert.Equal([SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Black], [Pixel(-3, -2), Pixel(-3, 2), Pixel(3, 2), Pixel(0, 0)]);
    }

    /// <summary>
    /// Both points tested lie 3 units beyond an end of the line, where a pointed join at the sharp
    /// turn would stick out.
    /// </summary>
    [Fact]
    public void A_line_that_folds_back_ends_at_the_fold()
    {
        new Node { Parent = _camera }.Add(new LineShape { Points = [new(0, -2), new(0, 2), new(0, -1)], Color = Red });
        _game.Frame();
        Assert.Equal([SKColors.Black, SKColors.Red, SKColors.Black], [Pixel(0, -5), Pixel(0, 0), Pixel(0, 5)]);
    }

    [Fact]
    public void A_trail_stays_behind_its_node_and_fades()
    {
        var node = new Node { Parent = _camera, Position = new(-3, 0) };
        node.Add(new Trail { Colors = [Red], Lifetime = 0.5f });
        _game.Frame();
        for (var i = 0; i < 12; i++)
        {
            node.Position += new Vector2(0.5f, 0);
            _game.Frame();
        }

        // The node went from x = -3 to 3 in 12 steps, so it passed x = 1 four frames ago and the
        // trail there has hardly faded.
        Assert.True(Pixel(1, 0).Red > 240);
        _game.Run(0.6);
        Assert.Equal(SKColors.Black, Pixel(1, 0));
        _game.Frame();
        // Once the 0.5 s lifetime is over, an empty trail must not cause further redraws.
        Assert.False(_game.HasChanged);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Renders anew on each call. World y points up but bitmap rows count down, hence the flip; the
    /// position is scaled like the picture.
    /// </summary>
    SKColor Pixel(float x, float y)
    {
        using var picture = _game.Draw(0.2f);
        var position = _camera.WorldToScreen(new(x, y)) * 0.2f;
        return picture.GetPixel((int)position.X, picture.Height - 1 - (int)position.Y);
    }
}
