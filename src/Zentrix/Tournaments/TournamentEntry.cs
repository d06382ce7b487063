using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Tournaments;

/// <summary>An entry option of a tournament, as shown to the player.</summary>
public sealed class TournamentEntry : IDisposable
{
    public required Tournament Tournament;
    public readonly ObservableValue<bool> IsLocked = new();

    /// <summary>Whether the entry is free. It may require ads or a no-ads item.</summary>
    public bool IsFree;

    /// <summary>Whether an ad is currently required before the game.</summary>
    public Func<bool> RequiresAd = () => false;

    public double Cash;
    public uint Gems;
    public EntryTheme Theme;

    /// <summary>Where the player found the entry, for analytics.</summary>
    public string? Source;

    /// <summary>When a free entry opens again.</summary>
    public TimerData? Timer;

    /// <summary>Time until a free entry opens again; zero if it is open.</summary>
    public TimeSpan TimeLeft
    {
        get
        {
            var timeLeft = (Timer?.AvailableTime.Value ?? default) - App.Clock.UtcNow;
            return timeLeft > TimeSpan.Zero ? timeLeft : TimeSpan.Zero;
        }
    }

    /// <summary>Whether the player's level is high enough, and the wait for the next free entry is over.</summary>
    public bool IsOpen => !IsLocked.Value && TimeLeft == TimeSpan.Zero;

    /// <summary>The price as text, such as "$1.50". Only for paid entries.</summary>
    public string PriceText => (Cash, Gems) switch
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
