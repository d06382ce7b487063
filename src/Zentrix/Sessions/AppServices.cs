using Velkor.Engine.Input;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Sessions;

/// <summary>App-wide services that outlive the signed-in player: screens, server connection, analytics and wallet.</summary>
public sealed class AppServices : BaseDisposable
{
    const int MaxRetries = 2;
    const double MinutesUntilFailuresExpire = 3;

    readonly LoadingScreen _loading;
    readonly ReferenceCount _inputBlocks = new();
    readonly ReferenceCount _menus = new();
    readonly ReferenceCount _games = new();
    readonly ObservableValue<bool> _isInMenu = new();
    InternalErrorScreen? _errorPopup;
    int _failures;
    IDisposable? _forgetFailures;

    public AppServices(Node root, Node inputBlock, LoadingScreen loading, NetworkSettings network)
    {
        (_loading, Network, Pages) = (loading, network, new(network.ApiHost));
        Root = root.AddChild("Screens").Fill().With(new ScreensRoot());
        Games = root.AddChild("Games").Fill();
        Server = new(network.ApiHost, () => Identity.Value);
        Server.Recovered += () => _failures = 0;
        Analytics = Own(new AnalyticsEvents(LocalStorage));
        Wallet = new(Analytics);
        Avatars = Own(new AvatarCache(BuiltInAvatars.Create()));
        loading.ShowAvatar(Avatars, PlayerAvatar);
        Own(Identity.Subscribe(OnIdentityChanged));
        Own(_inputBlocks.IsHeld.Subscribe(isBlocked => inputBlock.Active = isBlocked));
        Own(_menus.IsHeld.SubscribeToChanges(_ => OnStateChanged()));
        Own(_games.IsHeld.SubscribeToChanges(_ => OnStateChanged()));
        Own(App.Clock.EachFrame(() =>
        {
            if (App.Keyboard.WasPressed(Key.Escape)) FindTopmost()?.GoBack();
        }));
    }

    /// <summary>Parent of all screens except games; hidden during a game.</summary>
    public Node Root { get; }

    public Node Games { get; }

    public NetworkSettings Network { get; }

    public WebPages Pages { get; }

    /// <summary>The signed-in player; null if there is none.</summary>
    public ObservableValue<AuthenticationData?> Identity { get; } = new();

    public AppState State => _games.IsHeld.Value ? AppState.Game : _menus.IsHeld.Value ? AppState.Menu : AppState.Start;

    /// <summary>True while the player is in the menu. The server is polled and popups are shown only then.</summary>
    public IReadOnlyObservableValue<bool> IsInMenu => _isInMenu;

    /// <summary>Whether the player sees nothing but the loading screen.</summary>
    public bool IsLoading => _loading.IsVisible;

    /// <summary>The player's avatar; the loading screen shows it too.</summary>
    public ObservableValue<string?> PlayerAvatar { get; } = new();

    public ServerConnection Server { get; }

    public AnalyticsEvents Analytics { get; }

    public Wallet Wallet { get; }

    /// <summary>The player's key-value store on this device.</summary>
    public PrefsKeyValueStorage LocalStorage { get; } = new();

    /// <summary>The players' avatars.</summary>
    public AvatarCache Avatars { get; }

    /// <summary>
    /// Sets where the player is until the returned object is disposed. The menu's or the game's node should own that object.
    /// </summary>
    public IDisposable Enter(AppState state) => (state == AppState.Game ? _games : _menus).Acquire();

    /// <summary>Opens a screen above all others. If <paramref name="parent"/> is given, the screen closes together with it.</summary>
    public T Open<T>(T screen, Node? parent = null) where T : AppScreen
    {
        screen.Node.SetParent(parent ?? Root);
        return screen;
    }

    /// <summary>Shows the loading screen until the returned object is disposed.</summary>
    public IDisposable ShowLoading(LoadingScreenType type = LoadingScreenType.Default) => _loading.Show(type);

    /// <summary>Blocks all input until the returned object is disposed.</summary>
    public IDisposable BlockInput() => _inputBlocks.Acquire();

    /// <summary>
    /// Shows the error popup. Returns true if the player retries. With <paramref name="canLeave"/>, the player can also cancel, which
    /// returns false. Without it, the third failure closes the program, unless a retry has succeeded or three minutes have passed in
    /// between.
    /// </summary>
    /// <param name="parent">The popup's parent node; the popup closes with it.</param>
    /// <param name="error">The failure. If the cause is a full disk, the popup says so, and the player can retry any number of times.</param>
    public async Task<bool> AskRetryAsync(bool canLeave = false, Node? parent = null, Exception? error = null)
    {
        parent ??= Root;
        // Simultaneous failures share one popup.
        if (_errorPopup is { IsAlive: true, Answer.IsCompleted: false } && _errorPopup.Node.Parent == parent) return await _errorPopup.Answer;
        _forgetFailures?.Dispose();
        _forgetFailures = App.Clock.Unscaled.After(MinutesUntilFailuresExpire * 60, () => _failures = 0);
        var isDiskFull = error is DownloadException { IsDiskFull: true };
        if (canLeave || isDiskFull || ++_failures <= MaxRetries)
            return await (_errorPopup = Open(new InternalErrorScreen(canLeave, isDiskFull), parent)).Answer;

        await Open(new FatalErrorScreen(), parent).Closed;
        App.Lifecycle.Quit();
        return false;
    }

    /// <summary>Tells the player that the connection is lost. Completes when the player wants to retry.</summary>
    public Task AwaitConnectionAsync() => Open(new NoInternetConnectionScreen()).Closed;

    protected override void OnDispose() => _forgetFailures?.Dispose();

    void OnStateChanged()
    {
        Root.Active = State != AppState.Game;
        _isInMenu.Value = State == AppState.Menu;
    }

    /// <summary>After a sign-out, the stores keep the last player's ID until the next sign-in.</summary>
    void OnIdentityChanged(AuthenticationData? identity)
    {
        if (identity is null) return;
        LocalStorage.SetUserId(identity.UserId);
        Analytics.SetUserId(identity.UserId);
    }

    /// <summary>The topmost screen that isn't covered; it receives Escape.</summary>
    AppScreen? FindTopmost()
    {
        var coveringLayer = _inputBlocks.IsHeld.Value ? ScreenLayer.InputBlock : IsLoading ? ScreenLayer.Loading : 0;
        return App.Scenes.Root.FindAll<AppScreen>().Where(screen => screen.IsRunning && LayerOf(screen.Node) >= coveringLayer)
            .OrderBy(screen => LayerOf(screen.Node)).LastOrDefault();
    }

    static int LayerOf(Node? node) => node is null ? 0 : node.Layer != 0 ? node.Layer : LayerOf(node.Parent);
}
