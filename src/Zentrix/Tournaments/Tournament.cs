using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// A tournament, as <see cref="TournamentStore"/> loads it from the server. Serialized: names and order are part of the file format.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class Tournament : IDisposable
{
    public required string Id { get; set; }

    /// <summary>A term or plain text.</summary>
    public string Name { get; set; } = "";

    /// <summary>The server's own name, for analytics.</summary>
    public string SystemName { get; set; } = "";

    [JsonIgnore] public required GameData Game { get; set; }

    // Only the game's ID is serialized; the store restores the reference after loading.
    [JsonProperty] string GameId { get => Game.Id; set => Game = new() { Id = value }; }

    public bool Enabled { get; set; }

    /// <summary>Position in the list of tournaments.</summary>
    [JsonProperty("priority")] public uint OrderIndex { get; set; }

    /// <summary>The player level that unlocks the tournament.</summary>
    [JsonIgnore] public uint UnlockLevel { get; set; }

    public EntryCost EntryCost { get; set; }
    public uint MaxPassCount { get; set; }

    /// <summary>Total of all prizes in a room.</summary>
    [JsonProperty("totalReward")] public Prize TotalPrize { get; set; }

    /// <summary>Sorted by place, starting with the winner.</summary>
    [JsonProperty("placementsRewards")] public PrizeTier[] Prizes { get; set; } = [];

    /// <summary>Number of places in a room.</summary>
    public uint MaxParticipantCount { get; set; }

    /// <summary>When the next free entry opens.</summary>
    [JsonIgnore] public DateTimeOffset NextFreeEntryAt { get; set; }

    /// <summary>The player's participations in this tournament.</summary>
    [JsonIgnore] public ObservableList<Participation> Participations { get; } = [];

    public void Dispose()
    {
        Participations.Dispose();
        Participations.Clear();
    }
}
