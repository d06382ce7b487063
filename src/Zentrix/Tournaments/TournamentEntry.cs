using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Tournaments;

/// <summary>One way into a tournament, as players see and choose it.</summary>
public sealed class TournamentEntry : IDisposable
{
    public required Tournament Tournament;
    public readonly ObservableValue<bool> IsLocked = new();

    /// <summary>The entry is free: it takes a no-ads item or advertisements.</summary>
    public bool IsFree;

    public double Tokens;
    public uint Gems;
    public EntryTheme Theme;

    /// <summary>Where the player found the entry, for analytics; whoever starts it fills it in.</summary>
    public string? Source;

    /// <summary>When a free entry opens again.</summary>
    public TimerData? Timer;

    public void Dispose()
    {
        IsLocked.Dispose();
        Timer?.Dispose();
    }
}
