using System.Globalization;
using Velkor.Framework.Async;
using Velkor.Framework.Console;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Core.States;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Startup;

/// <summary>Owns what exists before any player is known, loads the main scene, and hands everything to the profile.</summary>
public sealed class Root : BaseDisposable
{
    static Root? _instance;

    readonly Ctx _ctx;
    readonly AppMetadata _appMetadata = new();
    readonly ReactiveTrigger _showLoadingScreen;
    readonly ReactiveTrigger _hideLoadingScreen;
    readonly ReactiveEvent<LoadingScreenType> _setLoadingScreenType;
    readonly ObservableValue<RemoteSpritesStorage?> _spritesStorage;
    readonly ObservableValue<string?> _profileAvatarImage;
    readonly ObservableValue<AbsoluteUrlData> _absoluteUrl;
    readonly ObservableValue<StartupSettings> _startupSettings;
    readonly ReactiveEvent<string> _consoleCommandEvent;

    public readonly record struct Ctx
    {
        public required string mainSceneName { get; init; }
        public required Node indestructibleUiRoot { get; init; }
        public required LoadingScreenView loadingScreen { get; init; }
        public required TestAdScreenView testAdScreen { get; init; }
    }

    Root(Ctx ctx)
    {
        _ctx = ctx;
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;

        _showLoadingScreen = AddUnsafe(new ReactiveTrigger());
        _hideLoadingScreen = AddUnsafe(new ReactiveTrigger());
        _setLoadingScreenType = AddUnsafe(new ReactiveEvent<LoadingScreenType>());
        _spritesStorage = AddUnsafe(new ObservableValue<RemoteSpritesStorage?>());
        _profileAvatarImage = AddUnsafe(new ObservableValue<string?>());
        _absoluteUrl = AddUnsafe(new ObservableValue<AbsoluteUrlData>());
        _startupSettings = AddUnsafe(new ObservableValue<StartupSettings>());
        _consoleCommandEvent = AddUnsafe(new ReactiveEvent<string>());

        App.Scenes.Keep(ctx.indestructibleUiRoot);
        _absoluteUrl.Value = new() { url = App.Lifecycle.LaunchLink.Value, sourceType = AbsoluteUrlSourceType.STARTUP };
        CreateDeepLinkActivatedListener();
        AddUnsafe(new UrlParserPm(new() { absoluteUrl = _absoluteUrl, startupSettings = _startupSettings }));
        AddUnsafe(new PerformanceOverlayPm());
        InitializeLoadingScreen();
        _showLoadingScreen.Notify();
        AddUnsafe(App.Clock.NextFrame(LoadMainSceneAsync));
    }

    /// <summary>Creates the one root; later calls change nothing.</summary>
    public static void CreateRoot(Ctx ctx)
    {
        if (_instance is not null) return;
        _instance = new Root(ctx);
        // The kept node goes when the program ends.
        ctx.indestructibleUiRoot.Own(_instance);
    }

    protected override void OnDispose() => _instance = null;

    void CreateDeepLinkActivatedListener()
    {
        var listener = App.Scenes.Active.Root.AddChild(nameof(DeepLinkActivatedListener)).Add(new DeepLinkActivatedListener());
        AttachComponent(listener).SetCtx(new() { absoluteUrl = _absoluteUrl });
    }

    void InitializeLoadingScreen() => _ctx.loadingScreen.SetCtx(new()
    {
        avatarId = _profileAvatarImage,
        spritesStorage = _spritesStorage,
        showScreen = _showLoadingScreen,
        hideScreen = _hideLoadingScreen,
        setType = _setLoadingScreenType,
    });

    async void LoadMainSceneAsync()
    {
        Scene scene;
        try
        {
            scene = await App.Scenes.Load(_ctx.mainSceneName);
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            return;
        }

        var view = scene.Find<MainSceneView>();
        if (view is null) Abort("MainSceneView is missed in the loaded scene Main");
        else if (view.ContentStorage is not { } contentStorage) Abort("ContentStorage is missed in the MainSceneView");
        else if (view.UiRoot is not { } uiRoot) Abort("UiRoot is missed in the MainSceneView");
        else Continue(contentStorage, uiRoot, view.BlockInputView!);
    }

    static void Abort(string reason) => Debug.LogError($"{reason}, initialization will be aborted.");

    void Continue(ContentStorage contentStorage, Node uiRoot, Node blockInputView)
    {
        var spritesStorage = new RemoteSpritesStorage(contentStorage.RemoteFakeImages);
        _spritesStorage.Value = spritesStorage;
        AddUnsafe(new ConsoleEntity(new() { ConsoleCommandEvent = _consoleCommandEvent }));
        AddUnsafe(new ProfileEntity(new()
        {
            appMetadata = _appMetadata,
            startupSettings = _startupSettings,
            testAdScreen = _ctx.testAdScreen,
            showLoadingScreen = _showLoadingScreen,
            hideLoadingScreen = _hideLoadingScreen,
            setLoadingScreenType = _setLoadingScreenType,
            profileAvatarImage = _profileAvatarImage,
            consoleCommandEvent = _consoleCommandEvent,
            absoluteUrl = _absoluteUrl,
            UiBuilderCtx = new()
            {
                UiRoot = uiRoot,
                BlockInputView = blockInputView,
                ContentStorage = contentStorage,
                SpritesStorage = spritesStorage,
            },
        }));
    }
}
