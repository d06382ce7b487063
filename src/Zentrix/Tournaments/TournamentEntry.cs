using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Tournaments;

/// <summary>One way into a tournament, as players see and choose it.</summary>
public sealed class TournamentEntry : IDisposable
{
    public required Tournament Tournament;
    public readonly ObservableValue<bool> IsLockedByPlayerLevel = new();

    /// <summary>The entry is free: it takes a no-ads item or advertisements.</summary>
    public bool IsFree;

    public double Tokens;
    public uint Gems;
    public TournamentTheme TournamentTheme;

    /// <summary>Where the player found the entry, for analytics; whoever starts it fills it in.</summary>
    public string? Source;

    /// <summary>When a free entry opens again.</summary>
    public TimerData? EntryTimerData;

    public void Dispose()
    {
        IsLockedByPlayerLevel.Dispose();
        EntryTimerData?.Dispose();
    }
}
