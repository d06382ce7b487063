namespace Velkor.Zentrix.Core.Data;

/// <summary>Players meet others who have played about as many games.</summary>
public sealed class MatchmakingDivision
{
    public uint? minGamesCount;
    public uint? maxGamesCount;

    public override string ToString() => $"{minGamesCount}-{maxGamesCount}";

    public string ToAnalyticsString() => (minGamesCount, maxGamesCount) switch
    {
        (null, null) => "0",
        ({ } min, null) => $"{min}+",
        var (min, max) => $"{min ?? 0}-{max}",
    };
}
