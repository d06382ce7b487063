using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Config;

/// <summary>Matchmaking by the number of games played.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class MatchmakingDivision
{
    public uint? MinGamesCount;
    public uint? MaxGamesCount;

    /// <summary>Each limit is the highest number of games in its division. Above the last limit, there is one more division.</summary>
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
