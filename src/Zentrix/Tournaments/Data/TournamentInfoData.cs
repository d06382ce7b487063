using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>One way into a tournament, as players see and choose it.</summary>
public sealed class TournamentInfoData : IDisposable
{
    public required MultipassTournamentData MultipassData;
    public readonly ObservableValue<bool> IsLockedByPlayerLevel = new();

    /// <summary>The entry is free: it takes a no-ads item or advertisements.</summary>
    public bool IsAdsEntry;

    public double HardEntryFee;
    public uint GemsEntryFee;
    public TournamentTheme TournamentTheme;

    /// <summary>Where the player found the entry, for analytics; whoever starts it fills it in.</summary>
    public string? ContextSource;

    /// <summary>When a free entry opens again.</summary>
    public TimerData? EntryTimerData;

    public void Dispose()
    {
        IsLockedByPlayerLevel.Dispose();
        EntryTimerData?.Dispose();
    }
}
