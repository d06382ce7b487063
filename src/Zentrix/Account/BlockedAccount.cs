using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>
/// Tells players that their account is blocked. Checks at the start, every five minutes in the menu, and on each return to it.
/// </summary>
public sealed class BlockedAccount : BaseDisposable
{
    const double MinutesBetweenChecks = 5;

    readonly Session _session;
    bool _isShown;

    public BlockedAccount(Session session)
    {
        _session = session;
        if (session.Player.IsBanned.Value) ShowScreen();
        var timer = Own(new PollingTimer(MinutesBetweenChecks * 60, session.IsInMenu, CheckAsync));
        Own(session.IsInMenu.SubscribeToChanges(isInMenu =>
        {
            if (isInMenu) timer.Update();
        }));
    }

    async Task CheckAsync()
    {
        if ((await WhileAlive(_session.Server.RequestAsync<GetProfileStatusResponseData>("profile/get-status"))).IsBanned) ShowScreen();
    }

    /// <summary>Only once, because the screen can't be closed.</summary>
    void ShowScreen()
    {
        if (_isShown) return;
        _isShown = true;
        _session.Analytics.BlockedAccountShow();
        _session.Open(new BlockedAccountScreen(_session.Pages.HelpUrl));
    }
}
