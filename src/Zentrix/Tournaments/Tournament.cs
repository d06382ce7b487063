using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// A tournament as the server offers it. Only the store makes and disposes it, and keeps it in a file under these names, in this order.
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

    // All of the game that stands in the file; the store puts in the rest.
    [JsonProperty] string GameId { get => Game.Id; set => Game = new() { Id = value }; }

    public bool Enabled { get; set; }

    /// <summary>The place among the other tournaments.</summary>
    [JsonProperty("priority")] public uint OrderIndex { get; set; }

    /// <summary>The player's level from which it is open.</summary>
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
