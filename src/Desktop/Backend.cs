using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine.Logging;
using Velkor.Engine.Timing;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Net;

namespace Velkor.Desktop;

/// <summary>The server to play on: the one given in the options, or the local server, which starts in the background.</summary>
sealed class Backend : IDisposable
{
    readonly Task<GameServer>? _own;
    readonly Uri? _other;
    bool _isRestored;

    /// <summary>
    /// Throws an <see cref="ArgumentException"/> if the server address in the options is invalid, or plain HTTP to another machine.
    /// </summary>
    public Backend(Options options)
    {
        if (options.Server is { } server) _other = new(new NetworkSettings { ApiHost = server }.ApiHost);
        Data = Path.Combine(options.Data, _other is null ? "local" : Uri.EscapeDataString(_other.Authority));
        if (_other is not null) return;

        _own = Task.Run(() => GameServer.StartAsync(new()
        {
            DataFolder = Path.Combine(Data, "server"),
            LevelsOpenTournaments = true,
            GuestsBeginWithOnboarding = true,
            IsForDevelopers = options.IsDevelopmentEditor,
            Log = line => Log.Info($"Server: {line}"),
            Mail = mail => MainThread.Post(() => MailCard.Show(mail.Email, mail.Code)),
            Restored = () => _isRestored = true,
        }));
    }

    /// <summary>The data folder for this server: account, preferences and caches.</summary>
    public string Data { get; }

    /// <summary>Waits until the local server is up. IsRestored tells whether its data were damaged and restored from a backup.</summary>
    public async Task<(Uri Address, bool IsRestored)> FindAsync() => (_other ?? (await _own!).Address, _isRestored);

    /// <summary>The settings that the local server would send for a game.</summary>
    public static JRaw? ReadSettings(string game)
    {
        using var file = typeof(GameServer).Assembly.GetManifestResourceStream($"{game.ToLowerInvariant()}.json");
        return file is null ? null : new(new StreamReader(file).ReadToEnd());
    }

    public void Dispose() => Task.Run(StopAsync).Wait();

    async Task StopAsync()
    {
        if (_own is null) return;
        // It may still be starting, or have failed; FindAsync has reported that error.
        await Task.WhenAny(_own);
        if (_own.IsCompletedSuccessfully) await _own.Result.DisposeAsync();
    }
}
