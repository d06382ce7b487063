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

    /// <summary>Index of the entry option that the player paid.</summary>
    public uint EntryOptionIndex { get; set; }

    public int PassCount { get; set; }

    /// <summary>0 if there is none.</summary>
    public uint OwnBestScore { get; set; }

    /// <summary>Starts at 1; 0 if there is none.</summary>
    public uint OwnBestPlace { get; set; }

    /// <summary>The total of the player's prizes in this room, where one player may have several places.</summary>
    [JsonProperty("ownTotalReward")] public Prize OwnPrize { get; set; }

    [JsonProperty("createDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime CreatedAt { get; set; }
    [JsonProperty("roomCreateDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime RoomOpenedAt { get; set; }
    [JsonProperty("roomCloseDateTime"), JsonConverter(typeof(TicksConverter))] public DateTime RoomClosesAt { get; set; }

    /// <summary>Number of places in the room that are taken.</summary>
    public int ParticipantCount { get; set; }

    public ObservableValue<ParticipationState> State { get; } = new();

    /// <summary>All places of the room, starting with the winner.</summary>
    [JsonProperty("leaderboardPlaces")] public Standing[] Standings { get; set; } = [];

    public MatchmakingDivision MatchmakingDivision { get; set; } = new();

    /// <summary>
    /// Sequential number among the participations in the same game type, starting at 1. Old files lack it, but contain all participations
    /// since the first.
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
