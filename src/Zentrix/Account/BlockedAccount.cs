namespace Velkor.Zentrix.Account;

/// <summary>
/// Tells players that their account is blocked. Checks at the start, every five minutes in the menu, and on each return to it.
/// </summary>
public sealed class BlockedAccount : BaseDisposable
{
    const double MinutesBetweenChecks = 5;

    readonly Session _session;
    bool _isTold;

    public BlockedAccount(Session session)
    {
        _session = session;
        if (session.Player.IsBanned.Value) Tell();
        var timer = Own(new PollingTimer(MinutesBetweenChecks * 60, session.IsInMenu, CheckAsync));
        Own(session.IsInMenu.SubscribeToChanges(isAllowed =>
        {
            if (isAllowed) timer.Update();
        }));
    }

    async Task CheckAsync()
    {
        if ((await WhileAlive(_session.Server.RequestAsync<GetProfileStatusResponseData>("profile/get-status"))).IsBanned) Tell();
    }

    /// <summary>Only once, because the screen can't be closed.</summary>
    void Tell()
    {
        if (_isTold) return;
        _isTold = true;
        _session.Analytics.BlockedAccountShow();
        _session.Open(new BlockedAccountScreen(_session.Pages.HelpUrl));
    }
}
