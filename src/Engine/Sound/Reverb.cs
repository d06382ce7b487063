namespace Velkor.Engine.Sound;

/// <summary>A reverb: a feedback delay network with eight damped lines.</summary>
sealed class Reverb
{
    const int Size = 4096;

    // In samples. The lengths share no divisor, so that no single pitch resonates.
    static readonly int[] Lengths = [1583, 1811, 2129, 2423, 2767, 3089, 3467, 3907];

    readonly float[] _delays = new float[Size * 8];
    readonly float[] _gains;

    /// <param name="seconds">The reverb time (RT60): seconds until a sound has faded to a thousandth.</param>
    public Reverb(float seconds) => _gains = [.. Lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Synth.Rate)))];

    /// <summary>Adds the reverb to both channels.</summary>
    public void Run(Span<float> left, Span<float> right, float volume)
    {
        Span<float> echoes = stackalloc float[8];
        echoes.Clear();
        var floor = 0f;
        for (var time = 0; time < left.Length; time++)
        {
            var input = (left[time] + right[time]) * 0.5f;
            // A high-pass filter, because low notes would make the reverb boom.
            floor += 0.03f * (input - floor) + Synth.NearZero;

            var sum = 0f;
            for (var line = 0; line < 8; line++)
            {
                var delayed = _delays[(time - Lengths[line] & Size - 1) * 8 + line];
                echoes[line] += 0.45f * (delayed - echoes[line]);
                sum += echoes[line] * _gains[line];
            }
            // The feedback matrix is a Householder reflection, which mixes the lines and preserves their total energy.
            for (var line = 0; line < 8; line++)
                _delays[(time & Size - 1) * 8 + line] = input - floor + echoes[line] * _gains[line] - sum * 0.25f;

            left[time] += volume * (echoes[0] - echoes[2] + echoes[4] - echoes[6]);
            right[time] += volume * (echoes[1] - echoes[3] + echoes[5] - echoes[7]);
        }
    }
}
