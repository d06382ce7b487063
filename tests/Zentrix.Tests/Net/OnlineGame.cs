using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Core.Profile;

namespace Zentrix.Tests.Net;

/// <summary>A headless program with a real game server beside it.</summary>
public sealed class OnlineGame : IDisposable
{
    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("zentrix-");
    readonly GameServer _server;
    Task? _stop;

    public OnlineGame()
    {
        _server = Task.Run(() => GameServer.StartAsync(new() { DataFolder = _data.FullName })).Result;
        Game = new();
    }

    public Headless Game { get; }

    public Faults Faults => _server.Faults;

    public string Url => _server.Address.AbsoluteUri;

    /// <summary>The identity of a new guest.</summary>
    public ObservableValue<AuthenticationData?> SignUp()
    {
        using var http = new HttpClient { BaseAddress = _server.Address };
        var reply = JObject.Parse(Task.Run(async () => await (await http.PostAsync("profile/create", null)).Content.ReadAsStringAsync()).Result);
        return new(new((string)reply["result"]!["id"]!, (string)reply["result"]!["token"]!));
    }

    /// <summary>Runs the program until the task has ended, many times faster than the clock on the wall.</summary>
    public T Await<T>(Task<T> task)
    {
        Await((Task)task);
        return task.Result;
    }

    public void Await(Task task)
    {
        while (!task.IsCompleted)
        {
            Game.Time.Advance(0.1);
            Game.Frame();
            Thread.Sleep(1);
        }
        task.GetAwaiter().GetResult();
    }

    public void StopServer() => (_stop ??= Task.Run(async () => await _server.DisposeAsync())).Wait();

    public void Dispose()
    {
        Game.Dispose();
        StopServer();
        _data.Delete(recursive: true);
    }
}
