using System.Globalization;

namespace Velkor.Engine.Sound;

/// <summary>A frequency that may glide to another one. Parsed from notes or hertz: "F#4", "Bb3>F4", "400>80".</summary>
readonly record struct Sweep(float From, float To)
{
    public static Sweep Parse(string text)
    {
        var ends = text.Split('>');
        return new(Frequency(ends[0]), Frequency(ends[^1]));
    }

    /// <summary>
    /// The frequency after a <paramref name="part"/> (0 to 1) of the sweep. Interpolates exponentially, because the ear hears equal ratios
    /// as equal steps.
    /// </summary>
    public float At(float part) => From == To ? From : From * MathF.Pow(To / From, part);

    static float Frequency(string text)
    {
        if (char.IsDigit(text[0])) return float.Parse(text, CultureInfo.InvariantCulture);
        var semitone = text[0] switch { 'C' => 0, 'D' => 2, 'E' => 4, 'F' => 5, 'G' => 7, 'A' => 9, 'B' => 11, _ => throw new FormatException($"No note: {text}") };
        if (text[1] == '#') semitone++;
        if (text[1] == 'b') semitone--;
        var octave = text[^1] - '0';
        return 440 * MathF.Pow(2, octave - 4 + (semitone - 9) / 12f);
    }
}
