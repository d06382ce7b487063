namespace Velkor.Engine.Tweens;

/// <summary>A cubic Hermite curve through key frames, constant before the first and after the last.</summary>
public sealed class Curve(params Curve.Key[] keys)
{
    public float At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        return Between(keys[next - 1], keys[next], time);
    }

    static float Between(Key a, Key b, float time)
    {
        var length = b.Time - a.Time;
        var t = (time - a.Time) / length;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value
            + (t3 - 2 * t2 + t) * length * a.Out
            + (3 * t2 - 2 * t3) * b.Value
            + (t3 - t2) * length * b.In;
    }

    /// <summary>A key frame, with its incoming and outgoing slope.</summary>
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);
}
