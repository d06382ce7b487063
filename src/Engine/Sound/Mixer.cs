namespace Velkor.Engine.Sound;

/// <summary>Adds up the voices. The program hands them in, the audio device's thread takes the sum.</summary>
sealed class Mixer : IDisposable
{
    const float FadeStep = 1 / (0.02f * Synth.Rate);

    readonly Lock _lock = new();
    readonly List<Voice> _voices = [];
    float _volume = 1;

    public volatile bool Silent;

    public void Add(Voice voice)
    {
        lock (_lock) _voices.Add(voice);
    }

    /// <summary>Has the samples made, while the voice waits for them, or goes on with those that it has.</summary>
    public void Prepare(Voice voice)
    {
        lock (_lock) voice.Prepare();
    }

    /// <summary>Forgets what nobody will hear any more, should there be a device later.</summary>
    public void RemovePassing()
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

    /// <summary>Fills the output with left and right samples in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
            for (var i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].AddTo(output)) Remove(i);

        for (var i = 0; i < output.Length; i += 2)
        {
            _volume = Math.Clamp(_volume + (Silent ? -FadeStep : FadeStep), 0, 1);
            output[i] = Limit(output[i] * _volume);
            output[i + 1] = Limit(output[i + 1] * _volume);
        }
    }

    void Remove(int index)
    {
        _voices[index].Free();
        _voices.RemoveAt(index);
    }

    // Many sounds at once are pressed together softly instead of being cut off.
    static float Limit(float sample)
    {
        const float Knee = 0.7f;
        var over = MathF.Abs(sample) - Knee;
        return over <= 0 ? sample : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
    }
}
