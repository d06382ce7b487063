namespace Velkor.Engine.Sound;

/// <summary>Makes the raw wave of one note.</summary>
struct Oscillator(Layer layer, int seed)
{
    // In turns, 0 to 1.
    float _phase;
    float _ringPhase;
    uint _random = (uint)seed * 2654435761;

    public void Run(Span<float> samples, float pitch, float loudness)
    {
        var step = pitch / Synth.Rate;
        switch (layer.Wave)
        {
            case Wave.Sine when layer.RingDepth > 0: Ring(samples, step, layer.RingDepth / MathF.Tau * loudness); break;
            case Wave.Sine: Sine(samples, step); break;
            case Wave.Triangle: Triangle(samples, step); break;
            case Wave.Saw: Saw(samples, step); break;
            case Wave.Noise: Noise(samples); break;
        }
    }

    void Sine(Span<float> samples, float step)
    {
        foreach (ref var sample in samples)
        {
            sample = Sine(_phase);
            _phase = Turn(_phase + step);
        }
    }

    // The quieter the note, the less the second wave bends the first: it is bright when struck and ends pure.
    void Ring(Span<float> samples, float step, float depth)
    {
        var ringStep = step * layer.RingRatio;
        foreach (ref var sample in samples)
        {
            sample = Sine(_phase + depth * Sine(_ringPhase));
            _phase = Turn(_phase + step);
            _ringPhase = Turn(_ringPhase + ringStep);
        }
    }

    void Triangle(Span<float> samples, float step)
    {
        foreach (ref var sample in samples)
        {
            sample = 4 * MathF.Abs(_phase - 0.5f) - 1;
            _phase = Turn(_phase + step);
        }
    }

    // Its jump is rounded over two samples; a sharp one would sound false.
    void Saw(Span<float> samples, float step)
    {
        foreach (ref var sample in samples)
        {
            sample = 2 * _phase - 1;
            if (_phase < step)
            {
                var after = 1 - _phase / step;
                sample += after * after;
            }
            else if (_phase > 1 - step)
            {
                var before = 1 - (1 - _phase) / step;
                sample -= before * before;
            }
            _phase = Turn(_phase + step);
        }
    }

    void Noise(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            _random ^= _random << 13;
            _random ^= _random >> 17;
            _random ^= _random << 5;
            sample = (int)_random * (1f / int.MaxValue);
        }
    }

    static float Turn(float phase) => phase - MathF.Floor(phase);

    // Much faster than the library's, the same on every machine, and off by a millionth.
    static float Sine(float phase)
    {
        var x = phase - MathF.Round(phase);
        if (MathF.Abs(x) > 0.25f) x = MathF.CopySign(0.5f, x) - x;
        x *= MathF.Tau;
        var square = x * x;
        return x * (0.9999966f + square * (-0.16664824f + square * (0.00830629f - square * 0.00018363f)));
    }
}
