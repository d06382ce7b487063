using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// The player's participation in one room of a tournament. Serialized: names and order are part of the file format. All times are UTC.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class Participation : IDisposable, IComparable<Participation>
{
    public required string Id { get; set; }

    [JsonIgnore] public required Tournament Tournament { get; set; }

    // Only the tournament's ID is serialized; the store restores the reference after loading.
    [JsonProperty] string TournamentId { get => Tournament.Id; set => Tournament = new() { Id = value, Game = new() }; }

    public string RoomId { get; set; } = "";

    /// <summary>Which of the tournament's entry options was paid.</summary>
    public uint EntryOptionIndex { get; set; }

    public int PassCount { get; set; }

    /// <summary>0 when there is none.</summary>
    public uint OwnBestScore { get; set; }

    /// <summary>From 1; 0 when there is none.</summary>
    public uint OwnBestPlace { get; set; }

    /// <summary>The prizes of all rows that the player has in the room.</summary>
    [JsonProperty("ownTotalReward")] public Prize OwnPrize { get; set; }

    [JsonProperty("createDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime CreatedAt { get; set; }
    [JsonProperty("roomCreateDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime RoomOpenedAt { get; set; }
    [JsonProperty("roomCloseDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime RoomClosesAt { get; set; }

    /// <summary>How many places of the room are taken.</summary>
    public int ParticipantCount { get; set; }

    public ObservableValue<ParticipationState> State { get; } = new();

    /// <summary>All places of the room, the winner first.</summary>
    [JsonProperty("leaderboardPlaces")] public Standing[] Standings { get; set; } = [];

    public MatchmakingDivision MatchmakingDivision { get; set; } = new();

    /// <summary>
    /// The participation's number among those in the same game type, from 1. Old files lack it, but contain all participations since the
    /// first.
    /// </summary>
    public uint Number { get; set; }

    public void Dispose() => State.Dispose();

    /// <summary>Sorts by state, the most advanced first, then by the age of the room. "My games" uses the reverse order.</summary>
    public int CompareTo(Participation? other)
    {
        if (other is null) return 1;
        var byState = other.State.Value.CompareTo(State.Value);
        return byState != 0 ? byState : RoomOpenedAt.CompareTo(other.RoomOpenedAt);
    }
}
