namespace Velkor.Framework.Utilities;

public static class DoubleExtension
{
    /// <summary>Rounds to the given number of decimal places, with banker's rounding.</summary>
    public static double RoundWithTolerance(this double value, int tolerance) => Math.Round(value, tolerance);
}
