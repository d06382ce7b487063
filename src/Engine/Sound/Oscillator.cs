using System.Numerics;

namespace Velkor.Engine.Sound;

/// <summary>Generates the waveform of one note, several samples at a time.</summary>
struct Oscillator(Instrument instrument, int seed)
{
    // Phases in cycles, from 0 to 1.
    float _phase;
    float _ringPhase;
    uint _random = (uint)seed * 2654435761;

    /// <summary>Fills a block. The depth of the frequency modulation follows the loudness: a note starts bright and ends pure.</summary>
    public void Run(Span<float> samples, float pitch, float loudness, float loudnessStep)
    {
        if (instrument.Wave == Wave.Noise)
        {
            Noise(samples);
            return;
        }
        var step = pitch / Synth.Rate;
        var ringStep = step * instrument.RingRatio;
        var ring = instrument.RingDepth / MathF.Tau;
        for (var i = 0; i < samples.Length; i += Vector<float>.Count)
        {
            var phase = Ramp(_phase, step);
            if (ring > 0) phase += ring * Ramp(loudness + loudnessStep * i, loudnessStep) * Sine(Ramp(_ringPhase, ringStep));
            var wave = instrument.Wave switch
            {
                Wave.Sine => Sine(phase),
                Wave.Triangle => Triangle(phase),
                _ => Saw(phase, step)
            };
            wave.CopyTo(samples[i..]);
            _phase = Wrap(_phase + step * Vector<float>.Count);
            _ringPhase = Wrap(_ringPhase + ringStep * Vector<float>.Count);
        }
    }

    // White noise from a xorshift generator.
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

    static Vector<float> Ramp(float first, float step) => new Vector<float>(first) + step * Vector<float>.Indices;

    static float Wrap(float phase) => phase - MathF.Floor(phase);

    static Vector<float> Wrap(Vector<float> phase) => phase - Vector.Floor(phase);

    static Vector<float> Triangle(Vector<float> phase) => 4 * Vector.Abs(Wrap(phase) - new Vector<float>(0.5f)) - Vector<float>.One;

    // Anti-aliased (PolyBLEP): the jump is smoothed over two samples.
    static Vector<float> Saw(Vector<float> phase, float step)
    {
        var part = Wrap(phase);
        var after = Vector.Max(Vector<float>.Zero, Vector<float>.One - part / step);
        var before = Vector.Max(Vector<float>.Zero, Vector<float>.One - (Vector<float>.One - part) / step);
        return 2 * part - Vector<float>.One + after * after - before * before;
    }

    // Approximates a quarter of the wave by a polynomial and mirrors it. The error is below 0.00001.
    static Vector<float> Sine(Vector<float> phase)
    {
        var x = phase - Vector.Round(phase);
        var quarter = new Vector<float>(0.25f);
        var angle = MathF.Tau * (quarter - Vector.Abs(Vector.Abs(x) - quarter));
        var square = angle * angle;
        var sine = angle * (new Vector<float>(0.9999966f) + square * (new Vector<float>(-0.16664824f) + square * (new Vector<float>(0.00830629f) - square * 0.00018363f)));
        return Vector.CopySign(sine, x);
    }
}
