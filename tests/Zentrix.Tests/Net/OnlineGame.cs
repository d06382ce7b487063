using LocalServer;
using Velkor.Engine;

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
