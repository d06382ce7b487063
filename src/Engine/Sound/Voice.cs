namespace Velkor.Engine.Sound;

/// <summary>A clip while it plays.</summary>
public sealed class Voice
{
    // Music comes and goes softly; anything else is only kept from clicking when it is cut off.
    const float MusicFade = 1;
    const float CutFade = 0.02f;

    // A new speed is reached in about half a second.
    const float SpeedPace = 5f / Synth.Rate;

    readonly double _end;
    readonly float _fadeStep;
    Task<SampleBuffer<short>>? _recording;
    float _fade;
    double _next;
    float _speed;
    volatile float _wantedSpeed;
    volatile bool _stopped;

    internal Voice(Clip clip, bool loop, float volume, float speed, double now)
    {
        (Clip, Loop, Volume) = (clip, loop, volume);
        _speed = _wantedSpeed = speed;
        _end = loop ? double.PositiveInfinity : now + clip.Length / speed;
        _fade = clip.IsMusic ? 0 : 1;
        _fadeStep = 1 / ((clip.IsMusic ? MusicFade : CutFade) * Synth.Rate);
    }

    public Clip Clip { get; }
    public bool Loop { get; }
    public float Volume { get; }

    /// <summary>Twice the speed sounds an octave higher. A voice that plays glides there.</summary>
    public float Speed
    {
        get => _wantedSpeed;
        internal set => _wantedSpeed = value;
    }

    // By the clock and not by what was heard, so that it holds on a machine without sound too.
    internal bool IsPlaying(double now) => now < _end;

    internal bool IsStopped => _stopped;

    internal void Stop() => _stopped = true;

    /// <summary>Has the samples made, if they aren't yet. The voice waits for them.</summary>
    internal void Prepare() => _recording = Clip.NextTake();

    /// <summary>Adds the next samples to the output, and tells whether more will follow.</summary>
    internal bool AddTo(Span<float> output)
    {
        if (_stopped && _next == 0 || _recording is not { IsFaulted: false }) return false;
        if (!_recording.IsCompleted) return true;
        var samples = _recording.Result.Samples;
        var length = samples.Length / 2;
        for (var i = 0; i < output.Length; i += 2)
        {
            if (_next >= length)
            {
                if (!Loop) return false;
                _next -= length;
            }
            _fade = Math.Min(1, _fade + (_stopped ? -_fadeStep : _fadeStep));
            if (_fade <= 0) return false;
            var (at, share) = ((int)_next, (float)(_next - (int)_next));
            var after = at + 1 < length ? at + 1 : Loop ? 0 : at;
            var volume = Volume * _fade / short.MaxValue;
            output[i] += float.Lerp(samples[2 * at], samples[2 * after], share) * volume;
            output[i + 1] += float.Lerp(samples[2 * at + 1], samples[2 * after + 1], share) * volume;
            _speed += (_wantedSpeed - _speed) * SpeedPace;
            _next += _speed;
        }
        return true;
    }

    /// <summary>Gives back what only this voice has used, even if it is still being rendered.</summary>
    internal void Free()
    {
        if (Clip.IsMusic) _recording?.ContinueWith(rendered => rendered.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }
}
