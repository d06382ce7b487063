namespace Velkor.Engine.Sound;

/// <summary>A clip while it plays.</summary>
public sealed class Voice
{
    // Short, and just long enough that cutting a sound off doesn't click.
    const float FadeStep = 1 / (0.02f * Synth.Rate);

    readonly double _end;
    Task<short[]>? _samples;
    float _fade = 1;
    int _next;
    volatile bool _stopped;

    internal Voice(Clip clip, bool loop, float volume, double now)
    {
        (Clip, Loop, Volume) = (clip, loop, volume);
        _end = loop ? double.PositiveInfinity : now + clip.Length;
    }

    public Clip Clip { get; }
    public bool Loop { get; }
    public float Volume { get; }

    // By the clock and not by what was heard, so that it holds on a machine without sound too.
    internal bool IsPlaying(double now) => now < _end;

    internal void Stop() => _stopped = true;

    /// <summary>Has the samples made, if they aren't yet. The voice waits for them.</summary>
    internal void Prepare() => _samples = Clip.Samples;

    /// <summary>Adds the next samples to the output, and tells whether more will follow.</summary>
    internal bool AddTo(Span<float> output)
    {
        if (_stopped && _next == 0 || _samples is not { IsFaulted: false }) return false;
        if (!_samples.IsCompleted) return true;
        var samples = _samples.Result;
        for (var i = 0; i < output.Length; i += 2)
        {
            if (_next == samples.Length)
            {
                if (!Loop) return false;
                _next = 0;
            }
            if (_stopped && (_fade -= FadeStep) <= 0) return false;
            output[i] += samples[_next++] * Volume * _fade / short.MaxValue;
            output[i + 1] += samples[_next++] * Volume * _fade / short.MaxValue;
        }
        return true;
    }
}
