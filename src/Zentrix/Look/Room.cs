namespace Velkor.Zentrix.Look;

/// <summary>The distances between things, from close relatives to strangers.</summary>
public static class Room
{
    public const float Tiny = 8;
    public const float Small = 16;
    public const float Medium = 24;
    public const float Large = 40;
    public const float Huge = 64;

    /// <summary>Free room at the left and right edge of every screen.</summary>
    public const float Side = 48;
}
