using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>A tournament as the server offers it. Only the store makes and disposes it.</summary>
public sealed class Tournament : IDisposable
{
    public required string id;

    /// <summary>A term or plain text.</summary>
    public string name = "";

    /// <summary>The server's own name, for analytics.</summary>
    public string systemName = "";

    public required GameData game;
    public bool enabled;

    /// <summary>The place among the other tournaments.</summary>
    public uint orderIndex;

    /// <summary>The player's level from which it is open.</summary>
    public uint unlockLevel;

    public EntryCost entryCost;
    public uint maxPassCount;

    /// <summary>All that is won in one room.</summary>
    public Prize totalPrize;

    /// <summary>In the order of the places.</summary>
    public PrizeTier[] prizes = [];

    /// <summary>The size of a room.</summary>
    public uint maxParticipantCount;

    /// <summary>When the next advertisement entry opens.</summary>
    public DateTimeOffset adStartAvailableAt;

    /// <summary>The player's own.</summary>
    public readonly ObservableList<Participation> participations = [];

    public void Dispose()
    {
        participations.Dispose();
        participations.Clear();
    }
}
