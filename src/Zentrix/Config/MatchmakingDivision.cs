namespace Velkor.Zentrix.Config;

/// <summary>Players meet others who have played about as many games.</summary>
public sealed class MatchmakingDivision
{
    public uint? minGamesCount;
    public uint? maxGamesCount;

    /// <summary>The limits say up to how many games each division goes; above the last one lies another without an end.</summary>
    public static MatchmakingDivision Find(uint[] limits, uint gamesCount)
    {
        var index = Array.FindIndex(limits, limit => gamesCount <= limit);
        if (index < 0) index = limits.Length;
        return new()
        {
            minGamesCount = index > 0 ? limits[index - 1] + 1 : null,
            maxGamesCount = index < limits.Length ? limits[index] : null,
        };
    }

    public override string ToString() => $"{minGamesCount}-{maxGamesCount}";

    public string ToAnalyticsString() => (minGamesCount, maxGamesCount) switch
    {
        (null, null) => "0",
        ({ } min, null) => $"{min}+",
        var (min, max) => $"{min ?? 0}-{max}",
    };
}
