namespace Velkor.Zentrix.Look;

/// <summary>How long movements take. Nothing moves longer unless it celebrates.</summary>
public static class Pace
{
    public const float Quick = 0.12f;
    public const float Normal = 0.22f;
    public const float Slow = 0.33f;
}
