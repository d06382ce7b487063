using System.Diagnostics;
using System.Runtime.CompilerServices;
using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Net;

/// <summary>A headless client with a real game server; both use the client's simulated clock.</summary>
public sealed partial class OnlineGame : IDisposable
{
    const string Submit = "Submit score";

    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("zentrix-");
    readonly bool _hasOnboarding;
    GameServer _server;
    string _mailedCode = "";
    Task? _stop;

    /// <param name="hasOnboarding">New players go through the onboarding; otherwise they start in the menu.</param>
    public OnlineGame(bool hasOnboarding = false)
    {
        _hasOnboarding = hasOnboarding;
        Game = NewGame();
        _server = StartServer(new("http://127.0.0.1:0"));
    }

    public Headless Game { get; private set; }

    public Faults Faults => _server.Faults;

    /// <summary>Restarts the program on the same data and server.</summary>
    public void Restart()
    {
        var now = Game.Time.UtcNow;
        Game.Dispose();
        Game = NewGame();
        Game.Time.UtcNow = now;
    }

    /// <summary>Restarts the server on the same data and address, and clears its faults.</summary>
    public void RestartServer()
    {
        Task.Run(async () => await _server.DisposeAsync()).Wait();
        _server = StartServer(_server.Address);
    }

    /// <summary>The code in the latest mail.</summary>
    public uint MailedCode => uint.Parse(_mailedCode);

    public string Url => _server.Address.AbsoluteUri;

    /// <summary>Creates a guest on the server, and returns the guest's identity.</summary>
    public ObservableValue<AuthenticationData?> SignUp()
    {
        using var http = new HttpClient { BaseAddress = _server.Address };
        var response = JObject.Parse(Task.Run(async () => await (await http.PostAsync("profile/create", null)).Content.ReadAsStringAsync()).Result);
        return new(new((string)response["result"]!["id"]!, (string)response["result"]!["token"]!));
    }

    /// <summary>Runs the program until the task has completed, much faster than real time.</summary>
    public T Await<T>(Task<T> task, [CallerArgumentExpression(nameof(task))] string source = "")
    {
        Await((Task)task, source);
        return task.Result;
    }

    /// <inheritdoc cref="Await{T}"/>
    public void Await(Task task, [CallerArgumentExpression(nameof(task))] string source = "")
    {
        WaitUntil(() => task.IsCompleted, source: source);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Runs the program until the condition is true. Throws after a minute of real time.</summary>
    /// <param name="fastForward">Fast-forward the simulated clock; otherwise it runs in real time, so that no request times out.</param>
    /// <param name="source">The source text of the condition, for the error message.</param>
    public void WaitUntil(Func<bool> condition, bool fastForward = true, [CallerArgumentExpression(nameof(condition))] string source = "")
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 60)
                throw new TimeoutException($"Waited in vain for: {source}\nThe screen shows: {string.Join(" | ", VisibleTexts())}");
            if (fastForward) Game.Time.Advance(0.1);
            Game.Frame();
            Thread.Sleep(fastForward ? 1 : 15);
        }
    }

    /// <summary>
    /// Clicks through the program until the condition is true: taps the first of these buttons that is visible, and ends each game with
    /// some points.
    /// </summary>
    public void ClickThrough(Func<bool> condition, params string[] buttons) => WaitUntil(() =>
    {
        if (condition()) return true;
        if (App.Scenes.Root.Find<LoadingScreen>() is not { IsVisible: false }) return false;
        if (App.Scenes.Root.Find<GameHost>() is { } game && !Game.Sees(Submit)) EndRound(game);
        else if (buttons.Prepend(Submit).FirstOrDefault(Game.Sees) is { } button) Game.Tap(button);
        Game.Run(0.5);
        return false;
    }, source: $"the condition of {nameof(ClickThrough)}");

    /// <summary>The number of games ended by <see cref="ClickThrough"/>.</summary>
    public int GamesPlayed { get; private set; }

    static IEnumerable<string> VisibleTexts() =>
        App.Scenes.Root.FindAll<Label>().Where(label => label.Node.ActiveInHierarchy && label.Characters != "").Select(label => label.Characters);

    void EndRound(GameHost game)
    {
        GamesPlayed++;
        game.EndTutorial();
        game.AddPoints(1000);
        game.End();
    }

    /// <summary>Advances the program's time by this many minutes.</summary>
    public void Advance(int minutes)
    {
        for (var seconds = minutes * 60; seconds > 0; seconds--)
        {
            Game.Time.Advance(1);
            Game.Frame();
            Thread.Sleep(1);
        }
    }

    public void StopServer() => (_stop ??= Task.Run(async () => await _server.DisposeAsync())).Wait();

    GameServer StartServer(Uri address) => Task.Run(() => GameServer.StartAsync(new()
    {
        DataFolder = _data.FullName,
        Address = address,
        Time = new SharedTime(this),
        Seed = 0,
        LevelsUnlockTournaments = true,
        GuestsBeginWithOnboarding = _hasOnboarding,
        IsForDevelopers = true,
        Mail = mail => _mailedCode = mail.Code,
        Log = line => WriteLog(line),
    })).Result;

    partial void WriteLog(string line);

    Headless NewGame() => new(Path.Combine(_data.FullName, "client"));

    public void Dispose()
    {
        Game.Dispose();
        StopServer();
        DeleteData();
    }

    /// <summary>Retries for a second, because avatars may still be written to the disk cache.</summary>
    void DeleteData()
    {
        for (var triesLeft = 50; ; triesLeft--)
        {
            try
            {
                _data.Delete(recursive: true);
                return;
            }
            catch (IOException) when (triesLeft > 0)
            {
                Thread.Sleep(20);
            }
        }
    }

    sealed class SharedTime(OnlineGame online) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => online.Game.Time.UtcNow;
    }
}
