using Velkor.Engine.Input;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Sessions;

/// <summary>What is there before anybody is signed in, and stays when players change: the place for screens, the server, the wallet.</summary>
public sealed class Shell : BaseDisposable
{
    const int MostRetries = 2;
    const double MinutesUntilForgotten = 3;

    readonly LoadingScreen _loading;
    readonly Holds _inputBlocks = new();
    readonly Holds _menus = new();
    readonly Holds _games = new();
    readonly ObservableValue<bool> _isInMenu = new();
    InternalErrorScreen? _question;
    int _failures;
    IDisposable? _forgetFailures;

    public Shell(Node root, Node inputBlock, LoadingScreen loading, NetworkSettings network)
    {
        (_loading, Network, Pages) = (loading, network, new(network.ApiHost));
        Root = root.AddChild("Screens").Fill().With(new ScreensRoot());
        Games = root.AddChild("Games").Fill();
        Server = new(network.ApiHost, () => Identity.Value);
        Server.Recovered += () => _failures = 0;
        Analytics = Own(new AnalyticsEvents(LocalStorage));
        Wallet = new(Analytics);
        Avatars = Own(new AvatarPictures(BuiltInAvatars.Create()));
        loading.ShowAvatar(Avatars, PlayerAvatar);
        Own(Identity.Subscribe(OnIdentityChanged));
        Own(_inputBlocks.IsHeld.Subscribe(isBlocked => inputBlock.Active = isBlocked));
        Own(_menus.IsHeld.SubscribeToChanges(_ => OnMoved()));
        Own(_games.IsHeld.SubscribeToChanges(_ => OnMoved()));
        Own(App.Clock.EachFrame(() =>
        {
            if (App.Keyboard.WasPressed(Key.Escape)) FindTopmost()?.GoBack();
        }));
    }

    /// <summary>All that isn't a game lies below it, and waits there until the player is back from one.</summary>
    public Node Root { get; }

    public Node Games { get; }

    public NetworkSettings Network { get; }

    public WebPages Pages { get; }

    /// <summary>Who is signed in.</summary>
    public ObservableValue<AuthenticationData?> Identity { get; } = new();

    public Place Place => _games.IsHeld.Value ? Place.Game : _menus.IsHeld.Value ? Place.Menu : Place.Start;

    /// <summary>Only then the server is polled, and the player hears news.</summary>
    public ReadOnlyObservableValue<bool> IsInMenu => _isInMenu;

    /// <summary>Whether the player sees nothing but the loading screen.</summary>
    public bool IsLoading => _loading.IsVisible;

    /// <summary>The player's face; the loading screen shows it too.</summary>
    public ObservableValue<string?> PlayerAvatar { get; } = new();

    public ServerConnection Server { get; }

    public AnalyticsEvents Analytics { get; }

    public Wallet Wallet { get; }

    /// <summary>Small facts about the player, kept on this device.</summary>
    public PrefsKeyValueStorage LocalStorage { get; } = new();

    /// <summary>The players' faces.</summary>
    public AvatarPictures Avatars { get; }

    /// <summary>The player is there until what it returns is disposed; that belongs to what they see there.</summary>
    public IDisposable Enter(Place place) => (place == Place.Game ? _games : _menus).Take();

    /// <summary>Shows a screen above all others; it goes with its place, if it has one of its own.</summary>
    public T Open<T>(T screen, Node? place = null) where T : AppScreen
    {
        screen.Node.SetParent(place ?? Root);
        return screen;
    }

    /// <summary>Covers everything until what it returns is disposed.</summary>
    public IDisposable ShowLoading(LoadingScreenType type = LoadingScreenType.Default) => _loading.Show(type);

    /// <summary>Takes all presses away until what it returns is disposed.</summary>
    public IDisposable BlockInput() => _inputBlocks.Take();

    /// <summary>
    /// Tells that something went wrong. True when the player tries again; false, only where there is a way back, when not.
    /// Without one, the third time within three minutes is the last, if trying again has mended nothing in between.
    /// </summary>
    /// <param name="place">Of whoever asks. The question goes with them.</param>
    public async Task<bool> AskRetryAsync(bool canLeave = false, Node? place = null)
    {
        place ??= Root;
        // One answer is enough for all that fails at once.
        if (_question is { IsAlive: true, Answer.IsCompleted: false } && _question.Node.Parent == place) return await _question.Answer;
        _forgetFailures?.Dispose();
        _forgetFailures = App.Clock.Unscaled.After(MinutesUntilForgotten * 60, () => _failures = 0);
        if (canLeave || ++_failures <= MostRetries) return await (_question = Open(new InternalErrorScreen(canLeave), place)).Answer;

        await Open(new GiveUpScreen(), place).Closed;
        App.Lifecycle.Quit();
        return false;
    }

    /// <summary>Tells that there is no connection, and ends when the player wants to try again.</summary>
    public Task AwaitConnectionAsync() => Open(new NoInternetConnectionScreen()).Closed;

    protected override void OnDispose() => _forgetFailures?.Dispose();

    void OnMoved()
    {
        Root.Active = Place != Place.Game;
        _isInMenu.Value = Place == Place.Menu;
    }

    /// <summary>A signed-out player's stores stay open until the next one comes.</summary>
    void OnIdentityChanged(AuthenticationData? identity)
    {
        if (identity is null) return;
        LocalStorage.SetUserId(identity.UserId);
        Analytics.SetUserId(identity.UserId);
    }

    /// <summary>Like presses, Escape reaches nothing that is covered.</summary>
    AppScreen? FindTopmost()
    {
        var cover = _inputBlocks.IsHeld.Value ? ScreenLayer.InputBlock : IsLoading ? ScreenLayer.Loading : 0;
        return App.Scenes.Top.FindAll<AppScreen>().Where(screen => screen.IsRunning && LayerOf(screen.Node) >= cover)
            .OrderBy(screen => LayerOf(screen.Node)).LastOrDefault();
    }

    static int LayerOf(Node? node) => node is null ? 0 : node.Layer != 0 ? node.Layer : LayerOf(node.Parent);
}
