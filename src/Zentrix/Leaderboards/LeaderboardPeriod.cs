using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// A period of a leaderboard, with the player's place in it. Serialized: names and order are part of the file format. All times are UTC.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class LeaderboardPeriod : IDisposable
{
    public required string Id { get; set; }

    [JsonIgnore] public required Leaderboard Leaderboard { get; set; }

    // Only the leaderboard's ID is serialized; the reference is restored after loading.
    [JsonProperty] string LeaderboardId { get => Leaderboard.Id; set => Leaderboard = new() { Id = value }; }

    /// <summary>Identifies the period on the server. A Unix time in seconds.</summary>
    public long StartUnixTime { get; set; }

    public DateTime StartTime { get; set; }
    public DateTime FinishTime { get; set; }
    public uint OwnScore { get; set; }

    /// <summary>Starts at 1; 0 while the player isn't ranked.</summary>
    public ObservableValue<uint> OwnPlace { get; } = new();

    /// <summary>The prize of the player's place.</summary>
    [JsonProperty("ownReward")] public ObservableValue<Prize> OwnPrize { get; } = new();

    public uint TryCount { get; set; }
    public ObservableValue<LeaderboardPeriodState> State { get; } = new();

    /// <summary>Starts with the winner. Null until loaded.</summary>
    [JsonProperty("placements")] public ObservableValue<Standing[]?> Standings { get; } = new();

    /// <summary>The remaining time as text. A finished period may still be listed for a moment, until it is ranked.</summary>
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
