namespace Velkor.Zentrix.Sounds;

/// <summary>Raises the pitch of a clip step by step, in the key of the music: D major, without the notes that would clash.</summary>
public static class Scale
{
    static readonly int[] HalfTones = [0, 2, 4, 7, 9];

    /// <summary>Returns the playback speed that raises a clip in D by a number of steps.</summary>
    public static float SpeedOf(int step) => MathF.Pow(2, step / HalfTones.Length + HalfTones[step % HalfTones.Length] / 12f);
}
