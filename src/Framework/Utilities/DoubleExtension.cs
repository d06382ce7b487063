namespace Velkor.Framework.Utilities;

public static class DoubleExtension
{
    /// <summary>Rounds to this many decimal places, halves to the even neighbour (banker's rounding).</summary>
    public static double RoundWithTolerance(this double value, int tolerance) => Math.Round(value, tolerance);
}
