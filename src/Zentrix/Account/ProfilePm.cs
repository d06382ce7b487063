/*
 * Loads the player's profile on construction, then keeps the session number, the balance and the
 * matchmaking division current. The constructor starts Initialize, which loads the profile, sends
 * the app version and updates the session. Only when all three succeed does it start the timers,
 * subscribe to the screens' requests and announce that the profile is ready. If one fails, the
 * no-connection screen receives Initialize as the action for another try. State is shared with
 * other objects through the observable values in Ctx.
 */
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Wallet;

namespace Velkor.Zentrix.Account;

/// <summary>
/// Loads the player's profile and keeps it current. Once it is there, the account screens' requests are answered.
/// </summary>
public sealed partial class ProfilePm : BaseDisposable
{
    /// <summary>
    /// Shared by the session and balance timers, which take seconds: 1 * 60 gives an interval of
    /// 60.
    /// </summary>
    const double TIMER_DELAY_IN_MINUTES = 1;

    readonly Ctx _ctx;
    /// <summary>
    /// Replaced on each restart, so OnDispose disposes of the current one; the other timer and the
    /// subscriptions are handed to AddUnsafe once.
    /// </summary>
    IDisposable? _updateBalanceTimer;

    public readonly record struct Ctx
    {
        public required IBalancePM BalancePM { get; init; }
        public required ObservableValue<AuthenticationData?> authData { get; init; }
        public required ReadOnlyObservableValue<GlobalConfiguration?> configuration { get; init; }
        /// <summary>
        /// Carries the action that tries again.
        /// </summary>
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }

        /// <summary>The built-in avatars; the first is everybody's until another is chosen.</summary>
        public required ReadOnlyObservableList<string> avatarsList { get; init; }

        public required ProfileData profileData { get; init; }

        /// <summary>The profile is ready.</summary>
        public required ReactiveTrigger repositoryInitialized { get; init; }

        /// <summary>
        /// Becomes true just after repositoryInitialized is notified, so that code which comes
        /// later can still see that the profile is ready.
        /// </summary>
        public required ObservableValue<bool> repositoryInitializedState { get; init; }

        /// <summary>
        /// In this and the following events, the callback is null when the sender doesn't need the
        /// result.
        /// </summary>
        public required IReadOnlyReactiveEvent<string, Action<OperationState>?> signUpEvent { get; init; }
        public required IReadOnlyReactiveEvent<SendEmailCodeData, Action<OperationState>?> sendEmailCodeEvent { get; init; }
        public required IReadOnlyReactiveEvent<string, Action<OperationState>?> forgotPasswordEvent { get; init; }
        public required IReadOnlyReactiveEvent<ResetPasswordData, Action<OperationState>?> resetPasswordEvent { get; init; }
        public required IReadOnlyReactiveEvent<ChangePasswordData, Action<OperationState>?> changePasswordEvent { get; init; }
        public required IReadOnlyReactiveEvent<string, Action<OperationState>?> changeNameEvent { get; init; }
        public required IReadOnlyReactiveEvent<string, Action<OperationState>?> changeAvatarEvent { get; init; }

        public required ReactiveTrigger completeTutorialStep { get; init; }
        public required ProfileApiClient profileApiClient { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required AppMetadata appMetadata { get; init; }
    }

    /// <summary>
    /// Returns as soon as Initialize has to wait, so the object exists before the profile is ready.
    /// Wait for repositoryInitialized before relying on its data.
    /// </summary>
    public ProfilePm(Ctx ctx)
    {
        _ctx = ctx;
        Initialize();
    }

    protected override void OnDispose() => _updateBalanceTimer?.Dispose();

    /// <summary>
    /// Each try repeats all three requests from the start. Timers and subscriptions come after the
    /// catch block, which returns, so failed tries leave none behind and a later success sets them
    /// up once.
    /// </summary>
    async void Initialize()
    {
        try
        {
            await LoadProfileDataAsync();
            await Keep(_ctx.profileApiClient.SetVersion(_ctx.appMetadata));
            await SendUpdateSessionAsync();
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            _ctx.showNoInternetConnectionScreenEvent.Notify(Initialize);
            return;
        }

        AddUnsafe(App.Clock.Unscaled.Every(TIMER_DELAY_IN_MINUTES * 60, () => Refresh(SendUpdateSessionAsync)));
        // A change of the gems starts the minute anew, so the next poll comes a full interval
        // after the latest change.
        AddUnsafe(_ctx.profileData.BalanceData.GemsBalance.Subscribe(_ => RestartBalanceTimer()));
        // The division depends on both the games count and the configuration, so a change of
        // either recomputes it.
        AddUnsafe(_ctx.profileData.gamesCount.Subscribe(_ => UpdateMatchmakingDivision()));
        AddUnsafe(_ctx.configuration.Subscribe(_ => UpdateMatchmakingDivision()));
        SubscribeToRequests();

        // Comes after SubscribeToRequests, so a listener can raise a request right away and find
        // its handler in place.
        _ctx.repositoryInitialized.Notify();
        _ctx.repositoryInitializedState.Value = true;
    }

    /// <summary>
    /// A failure during Initialize leads to the no-connection screen. On the timer, Refresh
    /// swallows it and the previous session number stays.
    /// </summary>
    async Task SendUpdateSessionAsync()
    {
        var session = await Keep(_ctx.profileApiClient.UpdateSession());
        _ctx.profileData.sessionNum.Value = session.session_id;
    }

    /// <summary>On game time: a game that is under way isn't disturbed.</summary>
    void RestartBalanceTimer()
    {
        // Otherwise the old timer would go on polling beside the new one.
        _updateBalanceTimer?.Dispose();
        _updateBalanceTimer = App.Clock.Game.Every(TIMER_DELAY_IN_MINUTES * 60, () => Refresh(UpdateBalanceAsync));
    }

    /// <summary>
    /// Fetches the whole profile but applies only its balance; name, avatars and counters stay as
    /// they are.
    /// </summary>
    async Task UpdateBalanceAsync()
    {
        var profile = await Keep(_ctx.profileApiClient.GetProfileAsync());
        _ctx.BalancePM.CheckBalance(profile.items.balance, null);
    }

    /// <summary>
    /// Lets a timer callback start asynchronous work that it can't await. The catch is needed
    /// because an exception leaving an async void method has no caller to handle it.
    /// </summary>
    static async void Refresh(Func<Task> refresh)
    {
        try
        {
            await refresh();
        }
        catch (Exception)
        {
            // The client has logged it, and the next try comes in a minute.
        }
    }

    void UpdateMatchmakingDivision()
    {
        // Until there is a configuration, the division keeps its value; the subscription in
        // Initialize calls this again when one arrives.
        if (_ctx.configuration.Value is not { } configuration) return;
        // A configuration without divisions is treated as an empty list, so Find never receives
        // null.
        var limits = configuration.abGroupsConfiguration.defaultTournamentGroupConfig.MatchmakingDivisions ?? [];
        _ctx.profileData.matchmakingDivision.Value = MatchmakingDivision.Find(limits, _ctx.profileData.gamesCount.Value);
    }
}
