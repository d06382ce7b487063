using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>
/// Tells a blocked player so: at the start, every five minutes while the server may be polled, and whenever polling goes on.
/// </summary>
public sealed class BlockedAccountPm : BaseDisposable
{
    const double TIMER_DURATION_MINUTES = 5;
    const string BannedStatus = "banned";

    readonly Ctx _ctx;
    IDisposable? _fullUpdateTimer;
    double _nextUpdateTime;

    public readonly record struct Ctx
    {
        public required ProfileData profileData { get; init; }
        public required ProfileApiClient profileApiClient { get; init; }
        public required ReadOnlyObservableValue<bool> applicationUpdateState { get; init; }
        public required Action showBlockedAccountScreen { get; init; }
    }

    public BlockedAccountPm(Ctx ctx)
    {
        _ctx = ctx;
        PutOff();
        AddUnsafe(ctx.applicationUpdateState.SubscribeToChanges(isAllowed =>
        {
            if (isAllowed) TryShowBlockedAccountScreen();
        }));
        AddUnsafe(ctx.applicationUpdateState.Subscribe(_ => RestartTimer()));
        if (ctx.profileData.isBanned.Value) ctx.showBlockedAccountScreen();
    }

    protected override void OnDispose() => _fullUpdateTimer?.Dispose();

    void PutOff() => _nextUpdateTime = App.Clock.UnscaledTime + TIMER_DURATION_MINUTES * 60;

    void RestartTimer()
    {
        _fullUpdateTimer?.Dispose();
        if (!_ctx.applicationUpdateState.Value) return;
        _fullUpdateTimer = App.Clock.Unscaled.After(_nextUpdateTime - App.Clock.UnscaledTime, () =>
        {
            TryShowBlockedAccountScreen();
            PutOff();
            RestartTimer();
        });
    }

    async void TryShowBlockedAccountScreen()
    {
        try
        {
            var status = await Keep(_ctx.profileApiClient.GetProfileStatusAsync());
            if (status.code == BannedStatus) _ctx.showBlockedAccountScreen();
        }
        catch (Exception)
        {
            // The client has logged it, and the next check comes soon.
        }
    }
}
