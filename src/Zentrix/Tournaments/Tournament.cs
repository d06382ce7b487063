using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>A tournament as the server offers it. Only the store makes and disposes it.</summary>
public sealed class Tournament : IDisposable
{
    public required string Id;

    /// <summary>A term or plain text.</summary>
    public string Name = "";

    /// <summary>The server's own name, for analytics.</summary>
    public string SystemName = "";

    public required GameData Game;
    public bool Enabled;

    /// <summary>The place among the other tournaments.</summary>
    public uint OrderIndex;

    /// <summary>The player's level from which it is open.</summary>
    public uint UnlockLevel;

    public EntryCost EntryCost;
    public uint MaxPassCount;

    /// <summary>All that is won in one room.</summary>
    public Prize TotalPrize;

    /// <summary>In the order of the places.</summary>
    public PrizeTier[] Prizes = [];

    /// <summary>The size of a room.</summary>
    public uint MaxParticipantCount;

    /// <summary>When the next advertisement entry opens.</summary>
    public DateTimeOffset NextFreeEntryAt;

    /// <summary>The player's own.</summary>
    public readonly ObservableList<Participation> Participations = [];

    public void Dispose()
    {
        Participations.Dispose();
        Participations.Clear();
    }
}
