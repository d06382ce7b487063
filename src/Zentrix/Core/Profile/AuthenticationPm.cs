/*
 * Moves the program from one identity to the next by writing authData, the cell that says who is
 * signed in. The handlers talk to the server and write the cell; OnAuthDataChanged carries each
 * change into the secrets store. AuthenticateUser takes the stored identity or creates a guest,
 * while sign-in, sign-out and removal replace or clear the identity and lead to a restart through
 * switchToInitializingState. _storedIdentity remembers what was read from the store, which tells
 * an old identity from one obtained in this run.
 */
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Profile.Api;
using Velkor.Zentrix.Core.Wallet;
using Velkor.Zentrix.Services.Analytics;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Core.Profile;

/// <summary>
/// Sees to it that somebody is always signed in: the player whom this device knows, an e-mail account, or else a new guest.
/// </summary>
public sealed class AuthenticationPm : BaseDisposable
{
    const string USER_ID_KEY = "USER_ID_KEY";
    const string AUTHENTICATION_TOKEN_KEY = "AUTHENTICATION_TOKEN_KEY";

    readonly Ctx _ctx;

    // As this device had it at the start.
    AuthenticationData? _storedIdentity;

    public readonly record struct Ctx
    {
        public required ObservableValue<AuthenticationData?> authData { get; init; }
        public required IBalancePM BalancePM { get; init; }
        public required IReadOnlyReactiveTrigger authenticateUserTrigger { get; init; }
        public required IReadOnlyReactiveEvent<LoginData, Action<OperationState>?> signInEvent { get; init; }
        public required IReadOnlyReactiveEvent<Action<OperationState>?> removeProfileEvent { get; init; }
        public required IReadOnlyReactiveTrigger signOutTrigger { get; init; }

        /// <summary>The server has removed the profile.</summary>
        public required ReactiveTrigger accountDeletedTrigger { get; init; }

        public required ReactiveEvent<Action> showDeletedAccountScreen { get; init; }

        /// <summary>Starts over for whoever is signed in by now.</summary>
        public required Action switchToInitializingState { get; init; }

        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }
        public required ReactiveTrigger showLoadingScreen { get; init; }
        public required ReactiveTrigger hideLoadingScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> setLoadingScreenType { get; init; }
        public required ProfileApiClient profileApiClient { get; init; }
        public required AuthenticationApiClient apiClient { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
    }

    public AuthenticationPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.signInEvent.Subscribe(OnSignIn));
        AddUnsafe(ctx.removeProfileEvent.Subscribe(OnRemoveProfile));
        AddUnsafe(ctx.signOutTrigger.Subscribe(SignOut));
        AddUnsafe(ctx.authenticateUserTrigger.Subscribe(AuthenticateUser));
        // Saving and deleting the identity hang on this subscription, so the handlers only have to
        // write authData.
        AddUnsafe(ctx.authData.SubscribeToChanges(OnAuthDataChanged));
    }

    /// <summary>
    /// For when the first call of a start is refused because the server doesn't know the player. An identity that this
    /// device had gives way to a new guest; the answer is false for any other, since a new guest would fare no better.
    /// </summary>
    public bool TryForgetStoredIdentity()
    {
        // Refuses when the device had no identity, and when a new guest or an e-mail sign-in has
        // replaced the stored one.
        if (_storedIdentity is null || _ctx.authData.Value != _storedIdentity) return false;
        // Has to come before authData is cleared, because that makes OnAuthDataChanged delete both
        // keys.
        App.Storage.Secrets.KeepAside();
        _ctx.authData.Value = null;
        _ctx.switchToInitializingState();
        return true;
    }

    void AuthenticateUser()
    {
        if (!TryGetStoredAuthentication()) OnSignUp();
    }

    bool TryGetStoredAuthentication()
    {
        var userId = App.Storage.Secrets.Read(USER_ID_KEY);
        var token = App.Storage.Secrets.Read(AUTHENTICATION_TOKEN_KEY);
        // One half without the other counts as no identity, and AuthenticateUser then creates a
        // guest.
        if (string.IsNullOrEmpty(userId) || string.IsNullOrEmpty(token)) return false;
        // Set before authData, because OnAuthDataChanged compares with it and would otherwise
        // write back what was just read.
        _storedIdentity = new(userId, token);
        _ctx.authData.Value = _storedIdentity;
        return true;
    }

    void OnAuthDataChanged(AuthenticationData? identity)
    {
        if (identity is null)
        {
            App.Storage.Secrets.Delete(USER_ID_KEY);
            App.Storage.Secrets.Delete(AUTHENTICATION_TOKEN_KEY);
        }
        else if (identity != _storedIdentity)
        {
            App.Storage.Secrets.Write(USER_ID_KEY, identity.userId);
            App.Storage.Secrets.Write(AUTHENTICATION_TOKEN_KEY, identity.token);
        }
    }

    /// <summary>Creates a guest, however often it takes.</summary>
    async void OnSignUp()
    {
        ShowLoadingScreen();
        SignUpResponseData guest;
        try
        {
            guest = await KeepOperation(_ctx.apiClient.SignUpAsync());
        }
        catch (Exception)
        {
            _ctx.hideLoadingScreen.Notify();
            // The screen gets this method as its action, so another attempt begins again with the
            // loading screen.
            _ctx.showNoInternetConnectionScreenEvent.Notify(OnSignUp);
            return;
        }
        // Handed over before authData is written, so the balance has been dealt with when
        // listeners learn of the guest.
        _ctx.BalancePM.CheckBalance(guest.balance, null);
        _ctx.authData.Value = new(guest.id, guest.token);
        _ctx.hideLoadingScreen.Notify();
    }

    async void OnSignIn(LoginData data, Action<OperationState>? callback)
    {
        callback?.Invoke(OperationState.InProgress);
        SignInResponseData player;
        try
        {
            player = await KeepOperation(_ctx.apiClient.SignInWithEmailAsync(data.email, data.password));
        }
        catch (Exception)
        {
            callback?.Invoke(OperationState.Failure);
            return;
        }
        // Reported as soon as the server accepts the credentials; the change of identity only
        // follows below.
        callback?.Invoke(OperationState.Success);

        ShowLoadingScreen();
        // Read before the cell is overwritten, since both the comparison and the analytics need
        // the old id.
        var oldUserId = _ctx.authData.Value?.userId;
        // Has to come before the new authData, because the profile calls act for whoever is signed
        // in and would otherwise remove the account just entered. Signing in to the same account
        // again skips it.
        if (oldUserId != player.prof_id) await TryDeletePreviousUserAsync();
        _ctx.authData.Value = new(player.prof_id, player.token);
        _ctx.analytics.AccountLogin(oldUserId, player.prof_id);
        _ctx.switchToInitializingState();
    }

    /// <summary>Nobody could ever come back to a guest without an e-mail address. It is no harm if one stays.</summary>
    async Task TryDeletePreviousUserAsync()
    {
        try
        {
            var profile = await KeepOperation(_ctx.profileApiClient.GetProfileAsync());
            _ctx.BalancePM.CheckBalance(profile.items.balance, null);
            // A validated profile has an address to come back with, so only an unvalidated one is
            // removed.
            if (profile.validated) return;
            await KeepOperation(_ctx.profileApiClient.RemoveAccount());
            ReportDeletion("auto");
        }
        catch (Exception error)
        {
            // The error ends here, so the sign-in goes on whether or not the old profile could be
            // removed.
            Debug.LogError($"The guest profile stays on the server: {error.Message}");
        }
    }

    async void OnRemoveProfile(Action<OperationState>? callback)
    {
        callback?.Invoke(OperationState.InProgress);
        try
        {
            await KeepOperation(_ctx.profileApiClient.RemoveAccount());
        }
        catch (Exception)
        {
            // A retry runs the whole handler with the same callback, which then hears InProgress
            // and a new outcome after this Failure.
            _ctx.showNoInternetConnectionScreenEvent.Notify(() => OnRemoveProfile(callback));
            callback?.Invoke(OperationState.Failure);
            return;
        }

        ReportDeletion("manual");
        // Written only after the server has removed the profile. It also empties the store, so a
        // restart can't pick up the removed identity.
        _ctx.authData.Value = null;
        _ctx.accountDeletedTrigger.Notify();
        // The restart is left to the screen, which gets StartOver as its action; SignOut restarts
        // at once.
        _ctx.showDeletedAccountScreen.Notify(StartOver);
        callback?.Invoke(OperationState.Success);
    }

    void SignOut()
    {
        // Deletes the stored keys through OnAuthDataChanged before the restart, so
        // AuthenticateUser will find no identity and create a guest. The server isn't told.
        _ctx.authData.Value = null;
        StartOver();
    }

    void StartOver()
    {
        ShowLoadingScreen();
        _ctx.switchToInitializingState();
    }

    void ShowLoadingScreen()
    {
        // The type is set first, so the screen is shown with the right one.
        _ctx.setLoadingScreenType.Notify(LoadingScreenType.Default);
        _ctx.showLoadingScreen.Notify();
    }

    /// <summary>
    /// The type is "auto" for a guest given up during a sign-in and "manual" for a removal on
    /// request. Both callers report only after the server has confirmed.
    /// </summary>
    void ReportDeletion(string type)
    {
        _ctx.analytics.SetDeletedUserFlag(true);
        _ctx.analytics.DeleteUser(type);
    }
}
