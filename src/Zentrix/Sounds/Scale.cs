namespace Velkor.Zentrix.Sounds;

/// <summary>Lets a clip climb step by step, and stay in the key of the music: D major, without the notes that rub.</summary>
public static class Scale
{
    static readonly int[] HalfTones = [0, 2, 4, 7, 9];

    /// <summary>How fast to play a clip that is written in D, so many steps higher.</summary>
    public static float SpeedOf(int step) => MathF.Pow(2, step / HalfTones.Length + HalfTones[step % HalfTones.Length] / 12f);
}
