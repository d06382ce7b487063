using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Config;

/// <summary>Players meet others who have played about as many games.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class MatchmakingDivision
{
    public uint? MinGamesCount;
    public uint? MaxGamesCount;

    /// <summary>The limits say up to how many games each division goes; above the last one lies another without an end.</summary>
    public static MatchmakingDivision Find(uint[] limits, uint gamesCount)
    {
        var index = Array.FindIndex(limits, limit => gamesCount <= limit);
        if (index < 0) index = limits.Length;
        return new()
        {
            MinGamesCount = index > 0 ? limits[index - 1] + 1 : null,
            MaxGamesCount = index < limits.Length ? limits[index] : null,
        };
    }

    public override string ToString() => $"{MinGamesCount}-{MaxGamesCount}";

    public string ToAnalyticsString() => (MinGamesCount, MaxGamesCount) switch
    {
        (null, null) => "0",
        ({ } min, null) => $"{min}+",
        var (min, max) => $"{min ?? 0}-{max}",
    };
}
