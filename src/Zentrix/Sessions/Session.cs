using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Sessions;

/// <summary>
/// A signed-in player, with the services that nearly every feature needs. It owns the features and disposes them when the player leaves.
/// </summary>
public sealed class Session : BaseDisposable
{
    /// <summary>Delay before the spinner, so that quick responses don't show it.</summary>
    const double SpinnerDelaySeconds = 0.4;

    readonly AppServices _services;
    readonly Node _menu;
    readonly Node _aboveMenu;
    readonly Node _games;
    readonly Node _errors;
    readonly WaitingScreen _waiting = new();
    RemoteKeyValueStorage? _storage;

    public Session(AppServices services)
    {
        _services = services;
        PlayerId = services.Identity.Value!.UserId;
        _menu = AttachComponent(services.Root.AddChild("Menu").Fill());
        _aboveMenu = AttachComponent(services.Root.AddChild("AboveMenu").Fill());
        _errors = AttachComponent(services.Root.AddChild("Errors").Fill());
        _games = AttachComponent(services.Games.AddChild("Games").Fill());
        _waiting.Node.SetParent(_aboveMenu);
        Player = Own(new PlayerState { AvatarImage = services.PlayerAvatar });
    }

    /// <summary>Never changes while the session lives.</summary>
    public string PlayerId { get; }

    public PlayerState Player { get; }

    public Wallet Wallet => _services.Wallet;

    public ServerConnection Server => _services.Server;

    public AnalyticsEvents Analytics => _services.Analytics;

    /// <summary>The player's key-value store on this device.</summary>
    public PrefsKeyValueStorage LocalStorage => _services.LocalStorage;

    /// <summary>The player's key-value store on the server; available once the profile is loaded.</summary>
    public IKeyValueStorage Storage => _storage ?? throw new InvalidOperationException("The account isn't loaded yet");

    /// <summary>The players' avatars.</summary>
    public AvatarCache Avatars => _services.Avatars;

    public NetworkSettings Network => _services.Network;

    public WebPages Pages => _services.Pages;

    /// <inheritdoc cref="AppServices.IsInMenu"/>
    public IReadOnlyObservableValue<bool> IsInMenu => _services.IsInMenu;

    /// <summary>Whether the menu has been shown. From then on, the player can cancel failed requests and return to it.</summary>
    public bool HasMenu => _services.State != AppState.Start;

    /// <summary>The topmost screen above the main menu, which is always the first one. Null if the menu isn't covered.</summary>
    public AppScreen? ScreenAboveMenu => _menu.Children.Count > 1 ? _menu.Children[^1].Get<AppScreen>() : null;

    /// <summary>Whether an important notice is open. Other popups have to wait for it.</summary>
    public bool HasNotices => _aboveMenu.Children.Any(node => node.Get<AppScreen>() is not null);

    /// <inheritdoc cref="AppServices.IsLoading"/>
    public bool IsLoading => _services.IsLoading;

    /// <inheritdoc cref="AppServices.Enter"/>
    public IDisposable Enter(AppState state) => _services.Enter(state);

    /// <summary>Stores the player's new token. A late response is still valid, but must not affect the next player.</summary>
    public void RenewToken(string token)
    {
        if (_services.Identity.Value?.UserId == PlayerId) _services.Identity.Value = new(PlayerId, token);
    }

    /// <summary>Opens the server-side store with the properties from the profile (JSON by key).</summary>
    public void OpenStorage(IReadOnlyDictionary<string, string> properties) =>
        _storage = Own(new RemoteKeyValueStorage(Server, LocalStorage, properties));

    /// <summary>
    /// Opens a screen over the menu, and closes an open one of the same type. During a game, the screen stays hidden until the player
    /// returns.
    /// </summary>
    public T Open<T>(T screen) where T : AppScreen
    {
        var parent = screen.Node.Layer switch
        {
            0 => _menu,
            ScreenLayer.Game => _games,
            _ => _aboveMenu,
        };
        foreach (var open in parent.Children.Select(node => node.Get<AppScreen>()).ToList())
            if (open?.GetType() == screen.GetType()) open.Close();
        screen.Node.SetParent(parent);
        return screen;
    }

    /// <summary>Completes when all notices that are open now are closed.</summary>
    public Task AwaitNoticesAsync() => WhileAlive(Task.WhenAll(_aboveMenu.Children.Select(node => node.Get<AppScreen>()?.Closed ?? Task.CompletedTask)));

    /// <inheritdoc cref="AppServices.ShowLoading"/>
    public IDisposable ShowLoading(LoadingScreenType type = LoadingScreenType.Default) => Own(_services.ShowLoading(type));

    /// <inheritdoc cref="Wallet.DeferReports"/>
    public IDisposable DeferReports() => Own(Wallet.DeferReports());

    /// <summary>Blocks input during a request, and shows a spinner after a short delay, until the returned object is disposed.</summary>
    public IDisposable ShowWaiting()
    {
        var wait = new DisposableGroup();
        wait.Add(BlockInput());
        wait.Add(App.Clock.Unscaled.After(SpinnerDelaySeconds, () => wait.Add(_waiting.Show())));
        return wait;
    }

    /// <inheritdoc cref="AppServices.BlockInput"/>
    public IDisposable BlockInput() => Own(_services.BlockInput());

    /// <summary>
    /// Sends a request, and offers a retry after each failure. Returns null if the server refuses, or if the player cancels (only possible
    /// once there is a menu).
    /// </summary>
    /// <param name="refused">Receives the error code of a refusal.</param>
    public async Task<T?> WithRetryPromptAsync<T>(Func<Task<T>> call, Action<string>? refused = null) where T : class
    {
        while (true)
        {
            try
            {
                return await WhileAlive(call());
            }
            catch (ApiResonseException refusal) when (refusal.IsRefusal)
            {
                refused?.Invoke(refusal.Error.Code!);
                return null;
            }
            catch (Exception error)
            {
                Log.Exception(error);
                if (!await AskRetryAsync(error)) return null;
            }
        }
    }

    /// <summary>
    /// Like <see cref="WithRetryPromptAsync{T}"/>, for a request without a result. Returns false if the server refuses or the player
    /// cancels.
    /// </summary>
    public async Task<bool> WithRetryPromptAsync(Func<Task> call) => await WithRetryPromptAsync(async () =>
    {
        await call();
        return this;
    }) is not null;

    /// <summary>Shows the error popup. Returns true if the player wants to retry.</summary>
    public Task<bool> AskRetryAsync(Exception? error = null) => WhileAlive(_services.AskRetryAsync(canLeave: HasMenu, _errors, error));

    /// <summary>Sends a request and returns the outcome, without an error popup. Also works without a signed-in player.</summary>
    public static async Task<Outcome> TryAsync(Func<Task> call)
    {
        try
        {
            await call();
            return Outcome.Success;
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal)
        {
            return refusal.Error.Code switch
            {
                ErrorResponseCodes.TooManyTries => Outcome.TooManyTries,
                ErrorResponseCodes.TooManyCodes => Outcome.TooManyCodes,
                ErrorResponseCodes.HasEmail => Outcome.HasEmail,
                _ => Outcome.Refused,
            };
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return Outcome.NoResponse;
        }
    }

    /// <summary>Runs required startup steps in parallel. The player can retry the failed ones until all succeed.</summary>
    public async Task LoadAsync(params IReadOnlyList<Func<Task>> steps)
    {
        while (true)
        {
            var tasks = steps.Select(async step => await step()).ToList();
            try
            {
                await WhileAlive(Task.WhenAll(tasks));
                return;
            }
            catch (Exception error) when (!IsTokenRejected(error))
            {
                Log.Exception(error);
                steps = [.. steps.Where((_, i) => !tasks[i].IsCompletedSuccessfully)];
                await WhileAlive(_services.AskRetryAsync(parent: _errors, error: error));
            }
        }
    }

    /// <summary>Whether the server has rejected the player's token, which makes a retry pointless.</summary>
    public static bool IsTokenRejected(Exception error) => error is ApiResonseException { Error.Code: ErrorResponseCodes.InvalidToken };
}
