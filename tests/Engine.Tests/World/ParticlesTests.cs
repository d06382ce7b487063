/*
 * Runs particle systems in a headless game and checks how many particles live, when the system
 * finishes and how large its drawing is. Add creates a system from a style, counts its Finished
 * events in _finished and runs one frame before the test calls Play.
 */
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Engine.Tests.World;

public sealed class ParticlesTests : IDisposable
{
    readonly Headless _game = new();
    int _finished;

    [Fact]
    public void Particles_are_emitted_for_their_duration_and_then_finish()
    {
        var particles = Add(new() { Burst = 5, Rate = 60, Duration = 0.5f, Lifetime = 2 });
        particles.Play();
        // The burst is there as soon as Play returns, before another frame runs.
        Assert.Equal(5, particles.Count);
        _game.Run(1);
        // 5 from the burst and 60 × 0.5 = 30 from the rate make 35. Emission has ended, but the
        // system plays on while particles live.
        Assert.Equal((35, false, true), (particles.Count, particles.IsEmitting, particles.IsPlaying));
        // The last particle appears at about 0.5 s and lives for 2 s, so at 3 s none is left.
        _game.Run(2);
        Assert.Equal((0, false, 1), (particles.Count, particles.IsPlaying, _finished));
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped()
    {
        // The lifetime is shorter than the duration, so there are moments without particles
        // between bursts. They must not count as the end.
        var particles = Add(new() { Burst = 1, Duration = 0.5f, Lifetime = 0.4f, Loops = true });
        particles.Play();
        _game.Run(3);
        Assert.Equal((true, 0), (particles.IsEmitting, _finished));
        particles.Stop();
        _game.Run(1);
        Assert.Equal(1, _finished);
    }

    /// <summary>If a parent fades, the particles are first drawn to an offscreen layer as large as these bounds.</summary>
    [Fact]
    public void Particles_have_tight_bounds_in_a_recording()
    {
        Add(new() { Burst = 5, Size = 10 }).Play();
        using var recorder = new SKPictureRecorder();
        _game.Draw(recorder.BeginRecording(new(0, 0, 1000, 1000), useRTree: true), scale: 0.5f);
        using var picture = recorder.EndRecording();
        // With an R-tree, the recorded picture's bounds come from what was drawn, not from the
        // 1000 × 1000 passed in. A particle of size 10 at scale 0.5 is 5 wide.
        Assert.InRange(picture.CullRect.Width, 5, 20);
    }

    public void Dispose() => _game.Dispose();

    Particles Add(ParticleStyle style)
    {
        var particles = new Node { Parent = App.Scenes.Active.Root }.Add(new Particles { Style = style });
        particles.Finished += () => _finished++;
        _game.Frame();
        return particles;
    }
}
