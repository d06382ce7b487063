using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup;

/// <summary>What the menu tells by itself, one after another: once after the start, and once after each game.</summary>
public sealed class MenuScreenChain : BaseDisposable
{
    readonly Session _session;
    readonly PlayerActivities _activities;
    readonly LevelRoad _road;
    readonly RateUsPm _rateUs;
    bool _isDue = true;

    public MenuScreenChain(Session session, PlayerActivities activities, LevelRoad road, RateUsPm rateUs)
    {
        (_session, _activities, _road, _rateUs) = (session, activities, road, rateUs);
        AddUnsafe(session.IsPolling.SubscribeToChanges(isInMenu => _isDue |= isInMenu));
    }

    public async Task ShowAsync()
    {
        if (!_isDue) return;
        _isDue = false;
        await TryAsync(_session.AwaitNoticesAsync);
        await TryAsync(_activities.ShowNewsAsync);
        var hasNewLevel = false;
        await TryAsync(async () => hasNewLevel = await _road.TellNewLevelAsync());
        // Whoever has just been led to their rewards isn't asked for a favour.
        if (!hasNewLevel) await TryAsync(_rateUs.AskAsync);
    }

    /// <summary>A step that fails doesn't keep the next ones back.</summary>
    async Task TryAsync(Func<Task> step)
    {
        try
        {
            await Keep(step());
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }
}
