using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Config;

/// <summary>A range of games played. Players in the same division compete with each other.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class MatchmakingDivision
{
    public uint? MinGamesCount;
    public uint? MaxGamesCount;

    /// <summary>
    /// Returns the division for a number of games. Each limit is the highest number in its division, and one more division follows after
    /// the last.
    /// </summary>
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
