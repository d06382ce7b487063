namespace Velkor.Framework.Utilities;

public static class DoubleExtension
{
    /// <summary>Rounds to so many decimal places, halves to the even neighbour.</summary>
    public static double RoundWithTolerance(this double value, int tolerance) => Math.Round(value, tolerance);
}
