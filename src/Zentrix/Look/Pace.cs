namespace Velkor.Zentrix.Look;

/// <summary>Durations of animations in seconds. Only celebrations take longer.</summary>
public static class Pace
{
    public const float Quick = 0.12f;
    public const float Normal = 0.22f;
    public const float Slow = 0.33f;
}
