using Velkor.Zentrix.Core.Config;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Services.Analytics;
using Velkor.Zentrix.Services.Notifications;

namespace Velkor.Zentrix.Core.States;

/// <summary>The values and events that outlive a signed-in player; the profile root, its services and both states share them.</summary>
public sealed class ProfileChannels : IDisposable
{
    // The identity
    public ObservableValue<AuthenticationData?> authData { get; } = new();
    public ReactiveTrigger authenticateUserTrigger { get; } = new();
    public ReactiveEvent<LoginData, Action<OperationState>?> signInEvent { get; } = new();
    public ReactiveTrigger signOutTrigger { get; } = new();
    public ReactiveEvent<Action<OperationState>?> removeProfileEvent { get; } = new();
    public ReactiveTrigger accountDeletedTrigger { get; } = new();

    // Screens above everything; an action runs when the player has answered
    public ReactiveEvent<Action> showInternalErrorScreenEvent { get; } = new();
    public ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; } = new();
    public ReactiveEvent<Action> showDeletedAccountScreenEvent { get; } = new();
    public ReactiveTrigger showBlockedScreenTrigger { get; } = new();
    public ReactiveTrigger closeApp { get; } = new();

    // The server and the version
    public ReactiveEvent<Action<bool>?> checkInternetConnectionEvent { get; } = new();
    public ObservableValue<ProvisionConfiguration?> provisionConfiguration { get; } = new();
    public ReactiveEvent<Action<bool>?> updateProvisionConfigTrigger { get; } = new();
    public ReactiveEvent<Action<bool>?> requestMandatoryUpdateCheck { get; } = new();
    public ObservableValue<bool> continuousUpdateCheckAllowed { get; } = new();
    public ReactiveTrigger onVersionOutdated { get; } = new();

    /// <summary>There is no way back into the game but an update.</summary>
    public bool isVersionOutdated { get; set; }

    /// <summary>The server is only polled while this is true: not during a game, and never again once the version is outdated.</summary>
    public ObservableValue<bool> applicationUpdateState { get; } = new(true);

    // Settings
    public ObservableValue<string?> language { get; } = new();
    public ObservableValue<bool> soundsDisabled { get; } = new();
    public ObservableValue<bool> hapticsDisabled { get; } = new();
    public ObservableValue<bool> notificationsDisabled { get; } = new();
    public ObservableValue<bool> systemNotificationsDisabled { get; } = new(true);

    // Notifications: the player's answer to the question whether we may send them
    public ObservableValue<bool> notificationsSystemPromptShown { get; } = new();
    public ReactiveEvent<PromptRequestData> tryPromptUserForPushNotifications { get; } = new();
    public ReactiveEvent<Action<bool>> showNotificationsRequestScreenEvent { get; } = new();

    // Advertisements that the player has just opened
    public ReactiveEvent<AdvertisementWatchStats> rewardedAdvertisementOpenedEvent { get; } = new();
    public ReactiveEvent<AdvertisementWatchStats> interstitialAdvertisementOpenedEvent { get; } = new();

    // Analytics
    public ObservableValue<bool> firebaseInitialized { get; } = new();
    public ObservableValue<bool> firstSessionProcessed { get; } = new();
    public ReactiveEvent<TutorialAnalyticsData, Action<bool, string>> tryTrackTutorialStep { get; } = new();

    // The times of the start, in UTC: when it began, and when its latest step was finished
    public DateTime startLoadingDateTime { get; } = App.Clock.UtcNow.UtcDateTime;
    public ObservableValue<DateTime> lastStepFinishDateTime { get; } = new(App.Clock.UtcNow.UtcDateTime);

    public void Dispose() => OwnMembers.Dispose(this);

    /// <summary>Reports a finished step of the start with the time it took.</summary>
    public void ReportStep(ZentrixAnalyticsService analytics, string step, AnalyticEventType type)
    {
        var now = App.Clock.UtcNow.UtcDateTime;
        var (duration, total) = (now - lastStepFinishDateTime.Value, now - startLoadingDateTime);
        analytics.FirstLoadingTime(step, duration.TotalSeconds, total.TotalSeconds, type);
        lastStepFinishDateTime.Value = now;
    }
}
