using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Startup.Loading;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

/// <summary>One run of the program as far as signing in goes, on the device and the server of an online game.</summary>
public sealed class Session : IDisposable
{
    readonly OnlineGame _game;
    readonly ReactiveTrigger _authenticate = new();
    readonly ReactiveTrigger _signOut = new();
    readonly ReactiveEvent<LoginData, Action<OperationState>> _signIn = new();
    readonly ReactiveEvent<Action<OperationState>> _removeProfile = new();
    readonly ReactiveTrigger _showLoadingScreen = new();
    readonly ReactiveTrigger _hideLoadingScreen = new();
    readonly ReactiveEvent<Action> _showNoInternet = new();
    readonly ReactiveEvent<Action> _showDeletedAccount = new();
    Action? _retry;

    public Session(OnlineGame game)
    {
        _game = game;
        Client = new(new() { ApiUrl = game.Url }, Identity);
        var storage = new PrefsKeyValueStorage();
        Identity.SubscribeToChanges(identity =>
        {
            if (identity is not null) storage.SetUserId(identity.userId);
        });
        Analytics = new ZentrixAnalyticsService(storage);
        Wallet = new(new() { Analytics = Analytics });
        _showLoadingScreen.Subscribe(() => LoadingScreens++);
        _hideLoadingScreen.Subscribe(() => LoadingScreens--);
        _showNoInternet.Subscribe(retry => _retry = retry);
        _showDeletedAccount.Subscribe(close => CloseDeletedAccount = close);
        Authentication = new(new()
        {
            authData = Identity,
            BalancePM = Wallet,
            authenticateUserTrigger = _authenticate,
            signInEvent = _signIn,
            removeProfileEvent = _removeProfile,
            signOutTrigger = _signOut,
            accountDeletedTrigger = new(),
            showDeletedAccountScreen = _showDeletedAccount,
            switchToInitializingState = () => Starts++,
            showNoInternetConnectionScreenEvent = _showNoInternet,
            showLoadingScreen = _showLoadingScreen,
            hideLoadingScreen = _hideLoadingScreen,
            setLoadingScreenType = new ReactiveEvent<LoadingScreenType>(),
            profileApiClient = Client,
            apiClient = new(new() { ApiUrl = game.Url }),
            analytics = Analytics,
        });
    }

    public ObservableValue<AuthenticationData?> Identity { get; } = new();
    public ProfileApiClient Client { get; }
    public ZentrixAnalyticsService Analytics { get; }
    public BalancePM Wallet { get; }
    public AuthenticationPm Authentication { get; }

    /// <summary>How often the program was asked to start over.</summary>
    public int Starts { get; private set; }

    /// <summary>Shown and not yet hidden.</summary>
    public int LoadingScreens { get; private set; }

    public int Retries { get; private set; }
    public Action? CloseDeletedAccount { get; private set; }

    /// <summary>Signs in whoever the device knows, or a new guest.</summary>
    public AuthenticationData Authenticate()
    {
        var last = Identity.Value;
        _authenticate.Notify();
        _game.Until(() =>
        {
            if (Identity.Value == last) TryAgain();
            return Identity.Value != last;
        });
        return Identity.Value!;
    }

    /// <summary>Presses the button of the no-internet screen if that is shown.</summary>
    public void TryAgain()
    {
        if (_retry is null) return;
        var retry = _retry;
        _retry = null;
        Retries++;
        retry();
    }

    /// <summary>What is known of a player before their profile is loaded.</summary>
    public ProfileData NewPlayer() => new()
    {
        avatarImage = new(),
        firstSessionProcessed = new(),
        BalanceData = Wallet.BalanceData,
        notificationsDisabled = new(),
        hapticsDisabled = new(),
        soundsDisabled = new(),
    };

    public void SignOut() => _signOut.Notify();

    /// <summary>What the screen that asked was told.</summary>
    public OperationState[] SignIn(string email, string password) => Ask(told => _signIn.Notify(new(email, password), told));

    public OperationState[] RemoveProfile() => Ask(_removeProfile.Notify);

    /// <summary>Lets the request end.</summary>
    public OperationState[] Ask(Action<Action<OperationState>> ask)
    {
        var told = new List<OperationState>();
        ask(told.Add);
        _game.Until(() => told.Any(state => state is OperationState.Success or OperationState.Failure));
        return [.. told];
    }

    public void Dispose()
    {
        Authentication.Dispose();
        Analytics.Dispose();
    }
}
