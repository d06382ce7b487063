using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Rewards.Events;
using Velkor.Zentrix.Shop.Offers;

namespace Velkor.Zentrix.Startup;

/// <summary>What the menu tells by itself, one after another: once after the start, and once after each game.</summary>
public sealed class MenuScreenChain : BaseDisposable
{
    readonly Session _session;
    readonly RewardFlights _flights;
    readonly PlayerActivities _activities;
    readonly DailyBonus _bonus;
    readonly FreeTournamentOffer _freeTournament;
    readonly SpecialOffers _offers;
    readonly LevelRoad _road;
    readonly TournamentEvents _events;
    readonly RatingRequest _rateUs;
    readonly Func<GameEvent, Button?> _findIcon;
    bool _isDue = true;

    public MenuScreenChain(
        Session session, RewardFlights flights, PlayerActivities activities, DailyBonus bonus, FreeTournamentOffer freeTournament, SpecialOffers offers,
        LevelRoad road, TournamentEvents events, RatingRequest rateUs, Func<GameEvent, Button?> findIcon)
    {
        (_session, _flights, _activities, _bonus, _freeTournament) = (session, flights, activities, bonus, freeTournament);
        (_offers, _road, _events, _rateUs, _findIcon) = (offers, road, events, rateUs, findIcon);
        Own(session.IsInMenu.SubscribeToChanges(isInMenu => _isDue |= isInMenu));
        Own(bonus.Left.Subscribe(() => _ = GoOnAsync()));
    }

    public async Task ShowAsync()
    {
        if (!_isDue) return;
        _isDue = false;
        await ShowResultsAsync();
        await TryAsync(_bonus.TellAsync);
        await GoOnAsync();
    }

    /// <summary>Tells only what the player has won, after all that matters more. The rest can wait until the next round.</summary>
    public async Task ShowResultsAsync()
    {
        await TryAsync(_session.AwaitNoticesAsync);
        await ShowPrizesAsync();
    }

    /// <summary>What follows the daily bonus, which may just have filled a level.</summary>
    async Task GoOnAsync()
    {
        // Some results come a moment after the start, and no offer comes before a prize.
        await ShowPrizesAsync();
        if (_activities.IsResultDue) return;
        // Whoever has just been led somewhere isn't led on, nor asked for a favour.
        if (await IsLedAsync(_freeTournament.ShowAsync)) return;
        await TryAsync(_offers.ShowStartOfferAsync);
        if (await IsLedAsync(_road.TellNewLevelAsync) || await IsLedAsync(() => _events.TellAsync(_findIcon))) return;
        await TryAsync(_rateUs.AskAsync);
    }

    /// <summary>Nothing else opens before the player has seen them come in.</summary>
    async Task ShowPrizesAsync()
    {
        await TryAsync(_activities.ShowNewsAsync);
        await TryAsync(_flights.BringPrizesAsync);
    }

    async Task<bool> IsLedAsync(Func<Task<bool>> step)
    {
        var isLed = false;
        await TryAsync(async () => isLed = await step());
        return isLed;
    }

    /// <summary>A step that fails doesn't keep the next ones back. Once a game has begun, they come after it.</summary>
    async Task TryAsync(Func<Task> step)
    {
        if (!_session.IsInMenu.Value) return;
        try
        {
            await Keep(step());
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
