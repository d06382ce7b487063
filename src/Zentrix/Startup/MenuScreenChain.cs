using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;

namespace Velkor.Zentrix.Startup;

/// <summary>Shows the popups over the menu one after another: once after the start, and once after each game.</summary>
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
        Own(bonus.Closed.Subscribe(() => _ = ContinueAsync()));
    }

    public async Task ShowAsync()
    {
        if (!_isDue) return;
        _isDue = false;
        await ShowResultsAsync();
        await TryAsync(_bonus.ShowIfNewAsync);
        await ContinueAsync();
    }

    /// <summary>
    /// Shows only results and prizes, once the open notices are closed. All other popups wait for the next call of <see cref="ShowAsync"/>.
    /// </summary>
    public async Task ShowResultsAsync()
    {
        await TryAsync(_session.AwaitNoticesAsync);
        await ShowPrizesAsync();
    }

    /// <summary>The steps after the daily bonus, which may have completed a level.</summary>
    async Task ContinueAsync()
    {
        // Results may arrive shortly after the start, and prizes come before offers.
        await ShowPrizesAsync();
        if (_activities.IsResultDue) return;
        // Stop after a step that has opened a screen. The special offer doesn't count.
        if (await TryShowAsync(_freeTournament.ShowAsync)) return;
        await TryAsync(_offers.ShowIfDueAsync);
        if (await TryShowAsync(_road.ShowNewLevelAsync) || await TryShowAsync(() => _events.ShowWelcomeAsync(_findIcon))) return;
        await TryAsync(_rateUs.AskAsync);
    }

    /// <summary>Completes when the player has seen the prizes, so that nothing opens above them.</summary>
    async Task ShowPrizesAsync()
    {
        await TryAsync(_activities.ShowUnseenResultsAsync);
        await TryAsync(_flights.AnimatePrizesAsync);
    }

    async Task<bool> TryShowAsync(Func<Task<bool>> step)
    {
        var wasShown = false;
        await TryAsync(async () => wasShown = await step());
        return wasShown;
    }

    /// <summary>Runs a step, unless a game has begun. Errors are logged and don't stop the next steps.</summary>
    async Task TryAsync(Func<Task> step)
    {
        if (!_session.IsInMenu.Value) return;
        try
        {
            await WhileAlive(step());
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
