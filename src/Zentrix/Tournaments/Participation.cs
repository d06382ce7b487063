using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's part in one room of a tournament, kept in a file under these names, in this order. All times are UTC.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class Participation : IDisposable, IComparable<Participation>
{
    public required string Id { get; set; }

    [JsonIgnore] public required Tournament Tournament { get; set; }

    // All of the tournament that stands in the file; the store puts in the rest.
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

    /// <summary>Counts the player's participations in one game, from 1. Old files, which hold all games since the first, lack it.</summary>
    public uint Number { get; set; }

    public void Dispose() => State.Dispose();

    /// <summary>The further along comes first, then the older room; "My games" begins at the other end.</summary>
    public int CompareTo(Participation? other)
    {
        if (other is null) return 1;
        var byState = other.State.Value.CompareTo(State.Value);
        return byState != 0 ? byState : RoomOpenedAt.CompareTo(other.RoomOpenedAt);
    }
}
