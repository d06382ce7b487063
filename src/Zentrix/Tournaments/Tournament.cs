using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// A tournament of the server. Only the store creates and disposes it. Serialized: names and order are part of the file format.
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

    /// <summary>The sort order among the tournaments.</summary>
    [JsonProperty("priority")] public uint OrderIndex { get; set; }

    /// <summary>The player level that unlocks the tournament.</summary>
    [JsonIgnore] public uint UnlockLevel { get; set; }

    public EntryCost EntryCost { get; set; }
    public uint MaxPassCount { get; set; }

    /// <summary>All that is won in one room.</summary>
    [JsonProperty("totalReward")] public Prize TotalPrize { get; set; }

    /// <summary>In the order of the places.</summary>
    [JsonProperty("placementsRewards")] public PrizeTier[] Prizes { get; set; } = [];

    /// <summary>The size of a room.</summary>
    public uint MaxParticipantCount { get; set; }

    /// <summary>When the next advertisement entry opens.</summary>
    [JsonIgnore] public DateTimeOffset NextFreeEntryAt { get; set; }

    /// <summary>The player's own.</summary>
    [JsonIgnore] public ObservableList<Participation> Participations { get; } = [];

    public void Dispose()
    {
        Participations.Dispose();
        Participations.Clear();
    }
}
