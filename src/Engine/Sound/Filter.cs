/*
 * Filters a signal block by block: Run retunes only when the cutoff changes, then derives each
 * output from the sample and two carried states.
 */
namespace Velkor.Engine.Sound;

/// <summary>A state-variable filter: low-pass, high-pass or band-pass. Its cutoff may change while it runs.</summary>
struct Filter(Pass pass)
{
    float _cutoff, _damping;
    float _a, _b, _c;
    /// <summary>
    /// Kept between calls so that blocks join smoothly; each signal needs its own filter.
    /// </summary>
    float _first, _second;

    public void Run(Span<float> samples, float cutoff)
    {
        if (pass == Pass.All) return;
        if (cutoff != _cutoff) Tune(cutoff);
        foreach (ref var sample in samples)
        {
            var rest = sample - _second;
            var band = _a * _first + _b * rest;
            var low = _second + _b * _first + _c * rest;
            _first = 2 * band - _first;
            _second = 2 * low - _second;
            sample = pass switch
            {
                Pass.Low => low,
                Pass.Band => _damping * band,
                _ => sample - _damping * band - low
            };
        }
    }

    void Tune(float cutoff)
    {
        _cutoff = cutoff;
        // Capped below 0.5, half the sample rate, where the tangent would grow without bound.
        var g = MathF.Tan(MathF.PI * Math.Min(cutoff / Synth.Rate, 0.45f));
        _damping = pass == Pass.Band ? 0.7f : 1.4142f;
        _a = 1 / (1 + g * (g + _damping));
        _b = g * _a;
        _c = g * _b;
    }
}
