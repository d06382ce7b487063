using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Tournaments;

/// <summary>An entry option of a tournament, as shown to the player.</summary>
public sealed class TournamentEntry : IDisposable
{
    public required Tournament Tournament;
    public readonly ObservableValue<bool> IsLocked = new();

    /// <summary>The entry is free: it takes a no-ads item or advertisements.</summary>
    public bool IsFree;

    /// <summary>Whether an ad is currently required before the game.</summary>
    public Func<bool> HasVideo = () => false;

    public double Cash;
    public uint Gems;
    public EntryTheme Theme;

    /// <summary>Where the player found the entry, for analytics. Set by the code that offers or starts it.</summary>
    public string? Source;

    /// <summary>When a free entry opens again.</summary>
    public TimerData? Timer;

    /// <summary>Time until a free entry opens again; zero if it is open.</summary>
    public TimeSpan TimeLeft
    {
        get
        {
            var left = (Timer?.AvailableTime.Value ?? default) - App.Clock.UtcNow;
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    /// <summary>The player's level is high enough, and the wait for the next free entry is over.</summary>
    public bool IsOpen => !IsLocked.Value && TimeLeft == TimeSpan.Zero;

    /// <summary>"$1.50", gems, or both. A free entry has no fee to write.</summary>
    public string Fee => (Cash, Gems) switch
    {
        (> 0, > 0) => $"{Amounts.Money(Cash)} + {Amounts.Gems(Gems)}",
        (> 0, _) => Amounts.Money(Cash),
        _ => Amounts.Gems(Gems),
    };

    public void Dispose()
    {
        IsLocked.Dispose();
        Timer?.Dispose();
    }
}
