using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.World;

/// <summary>A particle system, for the world and for the interface.</summary>
public sealed class Particles : WorldGraphic
{
    Particle[] _particles = new Particle[64];
    int _count;
    float _time;
    float _step;
    int _emitted;
    Vector2 _lastCenter;

    /// <summary>Raised when the last particle is gone and no more are emitted.</summary>
    public event Action? Finished;

    public required ParticleStyle Style { get; set; }

    /// <summary>Plays whenever the node becomes active.</summary>
    public bool AutoPlay { get; init; }

    /// <summary>Continues while the game is paused.</summary>
    public bool IsUnscaled { get; init; }

    /// <summary>True while new particles are emitted.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>True from the start until the last particle is gone.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => _count;

    internal override bool MixesColors => Style.Glows;

    Vector2 Center => Node.LocalToWorld(Node.Rect.Center);

    /// <summary>Starts the emission from the beginning; existing particles stay.</summary>
    public void Play()
    {
        (_time, _emitted) = (0, 0);
        IsEmitting = true;
        Emit(Style.Burst);
    }

    /// <summary>Stops the emission; existing particles stay until the end of their lifetime.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Removes all particles at once.</summary>
    public void Clear()
    {
        IsPlaying = IsEmitting = false;
        _count = 0;
        Redraw();
    }

    /// <summary>Emits this many particles at once, even without <see cref="Play"/>.</summary>
    public void Emit(int count)
    {
        if (!IsPlaying) _lastCenter = Center;
        IsPlaying = true;
        Emit(count, Center);
    }

    protected override void OnEnabled()
    {
        if (AutoPlay) Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || (Style.Loops && App.Clock.IsIdle)) return;
        _step += IsUnscaled ? App.Clock.UnscaledDeltaTime : App.Clock.DeltaTime;
        if (_step <= 0 || (Style.Loops && !App.Clock.IsDecorationFrame)) return;
        var step = _step;
        _step = 0;
        var center = Center;
        Move(step);
        if (IsEmitting) EmitFor(step, center);
        _lastCenter = center;
        Redraw();
        if (_count > 0 || IsEmitting) return;
        IsPlaying = false;
        Finished?.Invoke();
    }

    protected override void OnDisabled() => Clear();

    private protected override void DrawInWorld(SKCanvas canvas) =>
        ParticlePainter.Draw(canvas, _particles.AsSpan(0, _count), Style, Color, PixelScale);

    void Move(float step)
    {
        var (pull, slowing) = (Style.Gravity * WorldScale * step, 1 / (1 + Style.Drag * step));
        var alive = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += step;
            if (particle.Age >= particle.Lifetime) continue;
            particle.Velocity = (particle.Velocity + pull) * slowing;
            particle.Position += particle.Velocity * step;
            particle.Angle += particle.Spin * step;
            particle.Turn += particle.Tumble * step;
            _particles[alive++] = particle;
        }

        _count = alive;
    }

    void EmitFor(float step, Vector2 center)
    {
        _time += step;
        var due = (int)(Math.Min(_time, Style.Duration) * Style.Rate);
        Emit(due - _emitted, center);
        _emitted = due;
        if (_time < Style.Duration) return;
        if (Style.Loops) Play();
        else Stop();
    }

    // Spreads the particles along the node's path since the last frame, so that a fast node leaves no clumps.
    void Emit(int count, Vector2 center)
    {
        if (_count + count > _particles.Length)
            Array.Resize(ref _particles, (int)BitOperations.RoundUpToPowerOf2((uint)(_count + count)));
        var (random, toWorld, scale) = (App.Tweens.Random, Node.ToWorld, WorldScale);
        for (var i = 0; i < count; i++)
        {
            var offset = Style.Area.Pick(random);
            var place = Vector2.Lerp(_lastCenter, center, (i + 1f) / count) + Vector2.TransformNormal(offset, toWorld);
            var velocity = Vector2.TransformNormal(PickDirection(offset, random) * Style.Speed.Pick(random), toWorld);
            _particles[_count++] = new()
            {
                Position = place,
                Velocity = velocity,
                Lifetime = Style.Lifetime.Pick(random),
                Size = Style.Size.Pick(random) * scale,
                Angle = Style.Rotation.Pick(random) + Node.WorldRotation,
                Spin = Style.Spin.Pick(random),
                Turn = Style.Tumble == default ? 0 : random.NextSingle() * 360,
                Tumble = Style.Tumble.Pick(random),
                Color = Style.Colors[random.Next(Style.Colors.Length)],
            };
        }

        Redraw();
    }

    Vector2 PickDirection(Vector2 offset, Random random)
    {
        if (Style.Spread >= 360 && offset != default) return Vector2.Normalize(offset);
        var angle = Style.Direction + (random.NextSingle() - 0.5f) * Style.Spread;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(cos, sin);
    }
}
