using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Services.Analytics;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Core.States;

/// <summary>
/// Leads from nothing to a signed-in player: connection, provision configuration, version, identity. What fails at the
/// server shows the no-internet screen, whose button starts over.
/// </summary>
public sealed class ProfileInitializingState : BaseDisposable
{
    readonly Ctx _ctx;
    readonly ProfileChannels _profile;

    public readonly record struct Ctx
    {
        public required ProfileChannels profile { get; init; }
        public required ReactiveTrigger showLoadingScreen { get; init; }
        public required ReactiveTrigger hideLoadingScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> setLoadingScreenType { get; init; }
        public required Action onCompleteState { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
    }

    public ProfileInitializingState(Ctx ctx)
    {
        _ctx = ctx;
        _profile = ctx.profile;
        ctx.analytics.TryClearDefaultUserProperties();
        AddUnsafe(_profile.authData.SubscribeToChanges(OnAuthorized));
        CheckConnection();
    }

    void CheckConnection() => Ask(_profile.checkInternetConnectionEvent, isOnline =>
    {
        if (isOnline) UpdateProvision();
        else OnInitFail("no_internet_detected");
    });

    void UpdateProvision() => Ask(_profile.updateProvisionConfigTrigger, isUpdated =>
    {
        if (isUpdated) CheckVersion();
        else OnInitFail("update_provision_config_failed");
    });

    // An outdated version has its own screen by now, and the profile root ends this state.
    void CheckVersion() => Ask(_profile.requestMandatoryUpdateCheck, isUpdateRequired =>
    {
        if (isUpdateRequired) return;
        _profile.authenticateUserTrigger.Notify();
        _profile.continuousUpdateCheckAllowed.Value = true;
    });

    void OnAuthorized(AuthenticationData? identity)
    {
        if (identity is null) return;
        _profile.ReportStep(_ctx.analytics, "authorize_finished", AnalyticEventType.USER);
        AddUnsafe(App.Clock.NextFrame(_ctx.onCompleteState));
    }

    void OnInitFail(string step)
    {
        _profile.ReportStep(_ctx.analytics, step, AnalyticEventType.SYSTEM);
        _ctx.hideLoadingScreen.Notify();
        _profile.showNoInternetConnectionScreenEvent.Notify(() =>
        {
            if (IsDisposed) return;
            _ctx.setLoadingScreenType.Notify(LoadingScreenType.Default);
            _ctx.showLoadingScreen.Notify();
            CheckConnection();
        });
    }

    /// <summary>An answer that comes after this state has ended is nobody's any more.</summary>
    void Ask(ReactiveEvent<Action<bool>?> question, Action<bool> answered) => question.Notify(answer =>
    {
        if (!IsDisposed) answered(answer);
    });
}
