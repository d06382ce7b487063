namespace Velkor.Zentrix.Sounds;

/// <summary>Raises the pitch of a clip along the D major pentatonic scale, which fits the music.</summary>
public static class Scale
{
    static readonly int[] Semitones = [0, 2, 4, 7, 9];

    /// <summary>Returns the playback speed that raises a clip in D by a number of steps.</summary>
    public static float SpeedOf(int step) => MathF.Pow(2, step / Semitones.Length + Semitones[step % Semitones.Length] / 12f);
}
