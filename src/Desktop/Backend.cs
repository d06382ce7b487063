using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine.Logging;
using Velkor.Engine.Timing;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Net;

namespace Velkor.Desktop;

/// <summary>The server to play on: the one from the options, or else the local server, which starts in the background.</summary>
sealed class Backend : IDisposable
{
    readonly Task<GameServer>? _localServer;
    readonly Uri? _otherAddress;
    bool _isRestored;

    /// <summary>
    /// Throws an <see cref="ArgumentException"/> if the server address in the options is invalid, or plain HTTP to another machine.
    /// </summary>
    public Backend(Options options)
    {
        if (options.Server is { } server) _otherAddress = new(new NetworkSettings { ApiHost = server }.ApiHost);
        DataFolder = Path.Combine(options.DataFolder, _otherAddress is null ? "local" : Uri.EscapeDataString(_otherAddress.Authority));
        if (_otherAddress is not null) return;

        _localServer = Task.Run(() => GameServer.StartAsync(new()
        {
            DataFolder = Path.Combine(DataFolder, "server"),
            LevelsUnlockTournaments = true,
            GuestsBeginWithOnboarding = true,
            IsForDevelopers = options.IsDevelopmentEditor,
            Log = line => Log.Info($"Server: {line}"),
            Mail = mail => MainThread.Post(() => MailCard.Show(mail.Email, mail.Code)),
            Restored = () => _isRestored = true,
        }));
    }

    /// <summary>The data folder for this server: account, preferences and caches.</summary>
    public string DataFolder { get; }

    /// <summary>Waits until the local server is up. IsRestored tells whether its data were damaged and restored from a backup.</summary>
    public async Task<(Uri Address, bool IsRestored)> WaitUntilReadyAsync() => (_otherAddress ?? (await _localServer!).Address, _isRestored);

    /// <summary>The settings that the local server would send for a game.</summary>
    public static JRaw? ReadSettings(string game)
    {
        using var file = typeof(GameServer).Assembly.GetManifestResourceStream($"{game.ToLowerInvariant()}.json");
        return file is null ? null : new(new StreamReader(file).ReadToEnd());
    }

    public void Dispose() => Task.Run(StopAsync).Wait();

    async Task StopAsync()
    {
        if (_localServer is null) return;
        // The server may still be starting. If it has failed to start, that error was already reported.
        await Task.WhenAny(_localServer);
        if (_localServer.IsCompletedSuccessfully) await _localServer.Result.DisposeAsync();
    }
}
