using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Sessions;

/// <summary>A signed-in player, and what nearly every feature needs. It knows no feature; it owns them, and they go with it.</summary>
public sealed class Session : BaseDisposable
{
    /// <summary>What is answered at once needs no sign.</summary>
    const double SecondsWithoutSign = 0.4;

    readonly Shell _shell;
    readonly Node _menu;
    readonly Node _above;
    readonly Node _games;
    readonly Node _errors;
    readonly WaitingScreen _waiting = new();
    RemoteKeyValueStorage? _storage;

    public Session(Shell shell)
    {
        _shell = shell;
        PlayerId = shell.Identity.Value!.UserId;
        _menu = AttachComponent(shell.Root.AddChild("Menu").Fill());
        _above = AttachComponent(shell.Root.AddChild("AboveMenu").Fill());
        _errors = AttachComponent(shell.Root.AddChild("Errors").Fill());
        _games = AttachComponent(shell.Games.AddChild("Games").Fill());
        _waiting.Node.SetParent(_above);
        Player = Own(new PlayerState { AvatarImage = shell.PlayerAvatar });
    }

    /// <summary>Never changes while the session lives.</summary>
    public string PlayerId { get; }

    public PlayerState Player { get; }

    public Wallet Wallet => _shell.Wallet;

    public ServerConnection Server => _shell.Server;

    public AnalyticsEvents Analytics => _shell.Analytics;

    /// <summary>Small facts about the player, kept on this device.</summary>
    public PrefsKeyValueStorage LocalStorage => _shell.LocalStorage;

    /// <summary>Small facts about the player, kept by the server; there once the account is loaded.</summary>
    public IKeyValueStorage Storage => _storage ?? throw new InvalidOperationException("The account isn't loaded yet");

    /// <summary>The players' faces.</summary>
    public AvatarPictures Avatars => _shell.Avatars;

    public NetworkSettings Network => _shell.Network;

    public WebPages Pages => _shell.Pages;

    /// <inheritdoc cref="Shell.IsInMenu"/>
    public ReadOnlyObservableValue<bool> IsInMenu => _shell.IsInMenu;

    /// <summary>Whether the player has come into the menu: from then on there is a way back from errors.</summary>
    public bool HasMenu => _shell.Place != Place.Start;

    /// <summary>The player is being told something that matters more than all news.</summary>
    public bool HasNotices => _above.Children.Any(node => node.Get<AppScreen>() is not null);

    /// <inheritdoc cref="Shell.IsLoading"/>
    public bool IsLoading => _shell.IsLoading;

    /// <inheritdoc cref="Shell.Enter"/>
    public IDisposable Enter(Place place) => _shell.Enter(place);

    /// <summary>The server has given the player a new token. It is good even if its answer comes late, but not for the next player.</summary>
    public void RenewToken(string token)
    {
        if (_shell.Identity.Value?.UserId == PlayerId) _shell.Identity.Value = new(PlayerId, token);
    }

    /// <summary>Takes over what the server keeps for the player, as JSON text by key.</summary>
    public void OpenStorage(IReadOnlyDictionary<string, string> properties) =>
        _storage = Own(new RemoteKeyValueStorage(Server, LocalStorage, properties));

    /// <summary>
    /// Shows a screen over the menu, in place of an open one of its kind. During a game it waits until the player is back.
    /// </summary>
    public T Open<T>(T screen) where T : AppScreen
    {
        var place = screen.Node.Layer switch
        {
            0 => _menu,
            ScreenLayer.Game => _games,
            _ => _above,
        };
        foreach (var open in place.Children.Select(node => node.Get<AppScreen>()).ToList())
            if (open?.GetType() == screen.GetType()) open.Close();
        screen.Node.SetParent(place);
        return screen;
    }

    /// <summary>Ends when the player has closed the notices that are open now.</summary>
    public Task AwaitNoticesAsync() => Keep(Task.WhenAll(_above.Children.Select(node => node.Get<AppScreen>()?.Closed ?? Task.CompletedTask)));

    /// <inheritdoc cref="Shell.ShowLoading"/>
    public IDisposable ShowLoading(LoadingScreenType type = LoadingScreenType.Default) => Own(_shell.ShowLoading(type));

    /// <inheritdoc cref="Wallet.AwaitReport"/>
    public IDisposable AwaitReport() => Own(Wallet.AwaitReport());

    /// <summary>Takes all presses while the server is asked something, and soon says so, until what it returns is disposed.</summary>
    public IDisposable ShowWaiting()
    {
        var wait = new DisposableGroup();
        wait.Add(BlockInput());
        wait.Add(App.Clock.Unscaled.After(SecondsWithoutSign, () => wait.Add(_waiting.Show())));
        return wait;
    }

    /// <inheritdoc cref="Shell.BlockInput"/>
    public IDisposable BlockInput() => Own(_shell.BlockInput());

    /// <summary>
    /// Asks the server until it answers. The result is empty when it refuses, or when the player, who has a menu to go back
    /// to, doesn't want to try again.
    /// </summary>
    /// <param name="refused">Is told the code of a refusal.</param>
    public async Task<T?> AskAsync<T>(Func<Task<T>> call, Action<string>? refused = null) where T : class
    {
        while (true)
        {
            try
            {
                return await Keep(call());
            }
            catch (ApiResonseException refusal) when (refusal.IsRefusal)
            {
                refused?.Invoke(refusal.Error.Code!);
                return null;
            }
            catch (Exception)
            {
                // The connection has logged it.
            }
            if (!await AskRetryAsync()) return null;
        }
    }

    /// <summary>The same for a call whose answer says nothing more. False: refused, or given up.</summary>
    public async Task<bool> AskAsync(Func<Task> call) => await AskAsync(async () =>
    {
        await call();
        return this;
    }) is not null;

    /// <summary>Tells that something went wrong. True when the player wants to try again.</summary>
    public Task<bool> AskRetryAsync() => Keep(_shell.AskRetryAsync(canLeave: HasMenu, _errors));

    /// <summary>Asks once, also when nobody is signed in yet, and says how that ended; the connection has logged why it failed.</summary>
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
        catch (Exception)
        {
            return Outcome.NoAnswer;
        }
    }

    /// <summary>Does steps that the player can't go on without, side by side: each that fails begins again.</summary>
    public async Task LoadAsync(params IReadOnlyList<Func<Task>> steps)
    {
        while (true)
        {
            var tasks = steps.Select(async step => await step()).ToList();
            try
            {
                await Keep(Task.WhenAll(tasks));
                return;
            }
            catch (Exception error) when (!IsIdentityRefused(error))
            {
                Log.Exception(error);
            }
            steps = [.. steps.Where((_, i) => !tasks[i].IsCompletedSuccessfully)];
            await Keep(_shell.AskRetryAsync(place: _errors));
        }
    }

    /// <summary>The server doesn't know the player any more, and trying again would change nothing.</summary>
    public static bool IsIdentityRefused(Exception error) => error is ApiResonseException { Error.Code: ErrorResponseCodes.InvalidTokenCode };
}
