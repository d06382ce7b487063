using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// One period of a leaderboard, with the player's part in it; kept in a file under these names, in this order. All times are UTC.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class LeaderboardPeriod : IDisposable
{
    public required string Id { get; set; }

    [JsonIgnore] public required Leaderboard Leaderboard { get; set; }

    // All of the leaderboard that stands in the file; the rest is put in afterwards.
    [JsonProperty] string LeaderboardId { get => Leaderboard.Id; set => Leaderboard = new() { Id = value }; }

    /// <summary>Names the period on the server; in seconds since 1970.</summary>
    public long StartUnixTime { get; set; }

    public DateTime StartTime { get; set; }
    public DateTime FinishTime { get; set; }
    public uint OwnScore { get; set; }

    /// <summary>From 1; 0 while there is none.</summary>
    public ObservableValue<uint> OwnPlace { get; } = new();

    /// <summary>The prize of that place.</summary>
    [JsonProperty("ownReward")] public ObservableValue<Prize> OwnPrize { get; } = new();

    public uint TryCount { get; set; }
    public ObservableValue<LeaderboardPeriodState> State { get; } = new();

    /// <summary>The winner first; empty until they are loaded.</summary>
    [JsonProperty("placements")] public ObservableValue<Standing[]?> Standings { get; } = new();

    /// <summary>In words. The ranking of one that is over may take a moment.</summary>
    [JsonIgnore]
    public string TimeLeft => FinishTime <= App.Clock.UtcNow ? Translate("Challenge.Over") : Durations.Short(FinishTime - App.Clock.UtcNow);

    public void Dispose()
    {
        OwnPlace.Dispose();
        OwnPrize.Dispose();
        State.Dispose();
        Standings.Dispose();
    }
}
