using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Engine.Tests.World;

public sealed class ParticlesTests : IDisposable
{
    readonly Headless _game = new();
    int _finished;

    [Fact]
    public void They_come_for_a_while_and_end()
    {
        var particles = Add(new() { Burst = 5, Rate = 60, Duration = 0.5f, Lifetime = 2 });
        particles.Play();
        Assert.Equal(5, particles.Count);
        _game.Run(1);
        Assert.Equal((35, false, true), (particles.Count, particles.IsEmitting, particles.IsPlaying));
        _game.Run(2);
        Assert.Equal((0, false, 1), (particles.Count, particles.IsPlaying, _finished));
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped()
    {
        var particles = Add(new() { Burst = 1, Duration = 0.5f, Lifetime = 0.4f, Loops = true });
        particles.Play();
        _game.Run(3);
        Assert.Equal((true, 0), (particles.IsEmitting, _finished));
        particles.Stop();
        _game.Run(1);
        Assert.Equal(1, _finished);
    }

    /// <summary>Two units to the right is where the node goes after it has thrown out its one particle.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void They_stay_behind_or_follow_their_node(bool follows, float seenAt)
    {
        var camera = new Node { Parent = App.Scenes.Active.Root, SizeDelta = Screen.Size, AnchoredPosition = default }.Add(new Camera { HalfHeight = 8 });
        var particles = Add(new() { Burst = 1, Size = 1, FollowsNode = follows, Colors = [Color.Parse("#00ff00")] }, camera);
        particles.Play();
        particles.Node.Position = new(2, 0);
        _game.Frame();

        using var picture = _game.Draw(0.1f);
        foreach (var x in new[] { 0f, 2 })
        {
            var (column, row) = ((int)(camera.WorldToScreen(new(x, 0)).X / 10), 96);
            Assert.Equal(x == seenAt ? new SKColor(0, 255, 0) : SKColors.Black, picture.GetPixel(column, row));
        }
    }

    public void Dispose() => _game.Dispose();

    Particles Add(ParticleStyle style, Node? parent = null)
    {
        var particles = new Node { Parent = parent ?? App.Scenes.Active.Root }.Add(new Particles { Style = style });
        particles.Finished += () => _finished++;
        _game.Frame();
        return particles;
    }
}
