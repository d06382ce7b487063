using Velkor.Zentrix.Activities;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup;

/// <summary>What the menu tells by itself, one after another: once after the start, and once after each game.</summary>
public sealed class MenuScreenChain : BaseDisposable
{
    readonly PlayerActivities _activities;
    readonly RateUsPm _rateUs;
    bool _isDue = true;

    public MenuScreenChain(Session session, PlayerActivities activities, RateUsPm rateUs)
    {
        (_activities, _rateUs) = (activities, rateUs);
        AddUnsafe(session.IsPolling.SubscribeToChanges(isInMenu => _isDue |= isInMenu));
    }

    public async Task ShowAsync()
    {
        if (!_isDue) return;
        _isDue = false;
        await TryAsync(_activities.ShowNewsAsync);
        await TryAsync(_rateUs.AskAsync);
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
