namespace Velkor.Engine.Sound;

/// <summary>Mixes the voices. The main thread adds them, and the audio thread reads the mix.</summary>
sealed class Mixer : IDisposable
{
    const float FadeStep = 1 / (0.02f * Synth.Rate);

    readonly Lock _lock = new();
    readonly List<Voice> _voices = [];
    float _volume = 1;

    public volatile bool IsSilent;

    public void Add(Voice voice)
    {
        lock (_lock) _voices.Add(voice);
    }

    /// <summary>Requests the voice's samples. Until they are ready, it is silent or continues with the old ones.</summary>
    public void Prepare(Voice voice)
    {
        lock (_lock) voice.Prepare();
    }

    /// <summary>Removes everything except playing music, so that no outdated sounds are heard when an audio device appears.</summary>
    public void RemoveAllButMusic()
    {
        lock (_lock)
            for (var i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].Clip.IsMusic || _voices[i].IsStopped) Remove(i);
    }

    public void Dispose()
    {
        lock (_lock)
            while (_voices.Count > 0) Remove(_voices.Count - 1);
    }

    /// <summary>Fills the output with interleaved stereo samples.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
            for (var i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].AddTo(output)) Remove(i);

        for (var i = 0; i < output.Length; i += 2)
        {
            _volume = Math.Clamp(_volume + (IsSilent ? -FadeStep : FadeStep), 0, 1);
            output[i] = Limit(output[i] * _volume);
            output[i + 1] = Limit(output[i + 1] * _volume);
        }
    }

    void Remove(int index)
    {
        _voices[index].Free();
        _voices.RemoveAt(index);
    }

    // A soft limiter: compresses loud sums instead of clipping them.
    static float Limit(float sample)
    {
        const float Knee = 0.7f;
        var excess = MathF.Abs(sample) - Knee;
        return excess <= 0 ? sample : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(excess / (1 - Knee)), sample);
    }
}
