using Velkor.Zentrix.Startup.Channels;

namespace Velkor.Zentrix.Startup;

/// <summary>
/// Shows the menu's own popups one after another: once after the start, and once after each game. Each step belongs to a
/// feature; a step whose feature isn't there is passed over.
/// </summary>
public sealed class MenuScreenChain : BaseDisposable
{
    readonly MenuChainChannels _menu;
    bool _wasShown;

    public MenuScreenChain(MenuChainChannels menu, ScreenChannels screens, ReadOnlyObservableValue<bool> applicationUpdateState)
    {
        _menu = menu;
        AddUnsafe(applicationUpdateState.Subscribe(OnPeriodChanged));
        AddUnsafe(screens.tournamentResultsCloseCommand.Subscribe(menu.tryStartScreensExecutionOrderCommand.Execute));
        AddUnsafe(menu.screensExecutionOrderBlockState.Subscribe(isBlocked =>
        {
            if (!isBlocked) menu.tryStartScreensExecutionOrderCommand.Execute();
        }));
        AddUnsafe(menu.tryStartScreensExecutionOrderCommand.Subscribe(TryStart));
        AddUnsafe(menu.activitiesResultsShown.Subscribe(menu.tryShowRateUsTrigger.Notify));
        menu.tryStartScreensExecutionOrderCommand.Execute();
    }

    // A game begins a new period.
    void OnPeriodChanged(bool isUpdating)
    {
        if (isUpdating) _wasShown = false;
    }

    void TryStart()
    {
        if (_wasShown || _menu.screensExecutionOrderBlockState.Value) return;
        _wasShown = true;
        _menu.tryToShowActivitiesResult.Notify();
    }
}
