namespace Velkor.Engine.Sound;

/// <summary>One playback of a clip.</summary>
public sealed class Voice
{
    // Fade times in seconds. Music fades in and out; other sounds fade only briefly, to avoid a click when they are stopped.
    const float MusicFade = 0.5f;
    const float CutFade = 0.02f;

    readonly double _end;
    readonly float _speed;
    readonly float _fadeStep;
    SampleBuffer<short>? _buffer;
    Task<SampleBuffer<short>>? _pending;
    float _volume;
    double _position;
    volatile bool _isStopped;

    internal Voice(Clip clip, bool loop, float volume, float speed, double now)
    {
        (Clip, Loops, Volume, _speed) = (clip, loop, volume, speed);
        _end = loop ? double.PositiveInfinity : now + clip.Length / speed;
        _volume = clip.IsMusic ? 0 : volume;
        _fadeStep = 1 / ((clip.IsMusic ? MusicFade : CutFade) * Synth.Rate);
    }

    public Clip Clip { get; }
    public bool Loops { get; }

    /// <summary>The target volume; the actual volume fades to it.</summary>
    public float Volume { get; internal set; }

    /// <summary>The tempo factor of music. A change is heard once it has been rendered.</summary>
    public float Tempo { get; internal set; } = 1;

    // Depends on the clock and not on the audio output, so that it also works without an audio device.
    internal bool IsPlaying(double now) => now < _end;

    internal bool IsStopped => _isStopped;

    internal void Stop() => _isStopped = true;

    internal void Prepare()
    {
        FreePending();
        _pending = Clip.NextTake(Tempo);
    }

    /// <summary>Adds the next samples to the output, and returns whether more will follow.</summary>
    internal bool AddTo(Span<float> output)
    {
        if (_isStopped && _position == 0 || _pending is { IsFaulted: true }) return false;
        if (_buffer is null && _pending is { IsCompleted: false }) return true;
        var volume = _volume;
        var step = _fadeStep * Volume * output.Length / 2;
        _volume = Math.Clamp(_isStopped ? 0 : Volume, volume - step, volume + step);
        if (_pending is { IsCompleted: true })
        {
            if (_buffer is not null)
            {
                // Crossfades to the newly rendered samples at the same position in the music. Starts at a whole sample, because
                // interpolating between two dulls the sound.
                var progress = _position / _buffer.Samples.Length;
                Add(output, volume, 0);
                volume = 0;
                _position = Math.Round(progress * _pending.Result.Samples.Length);
                _buffer.Dispose();
            }
            (_buffer, _pending) = (_pending.Result, null);
        }
        return Add(output, volume, _volume) && _volume > 0;
    }

    /// <summary>Frees the samples that only this voice uses, even those that are still being rendered.</summary>
    internal void Free()
    {
        if (Clip.IsMusic) _buffer?.Dispose();
        FreePending();
    }

    void FreePending()
    {
        if (Clip.IsMusic) _pending?.ContinueWith(rendered => rendered.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    bool Add(Span<float> output, float from, float to)
    {
        var samples = _buffer!.Samples;
        var length = samples.Length / 2;
        var volume = from / short.MaxValue;
        var step = (to - from) / short.MaxValue / (output.Length / 2);
        for (var i = 0; i < output.Length; i += 2)
        {
            if (_position >= length)
            {
                if (!Loops) return false;
                _position -= length;
            }
            var (at, share) = ((int)_position, (float)(_position - (int)_position));
            var after = at + 1 < length ? at + 1 : Loops ? 0 : at;
            output[i] += float.Lerp(samples[2 * at], samples[2 * after], share) * volume;
            output[i + 1] += float.Lerp(samples[2 * at + 1], samples[2 * after + 1], share) * volume;
            volume += step;
            _position += _speed;
        }
        return true;
    }
}
