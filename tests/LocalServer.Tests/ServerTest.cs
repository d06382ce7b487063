using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace LocalServer.Tests;

/// <summary>Gives each test a server of its own, a clock to turn and the log to read.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    readonly string _folder = Directory.CreateTempSubdirectory("local-server-").FullName;

    protected string DataFile => Path.Combine(_folder, "server.db");
    protected GameServer Server { get; private set; } = null!;
    protected ManualTime Time { get; } = new();
    protected ConcurrentQueue<string> Log { get; } = [];
    protected ConcurrentQueue<Mail> Mails { get; } = [];

    public async ValueTask InitializeAsync() => Server = await Start();

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>A folder for another server, which goes with the test.</summary>
    protected string NewFolder() => Path.Combine(_folder, Guid.NewGuid().ToString());

    /// <summary>Ends the server and starts another on the same data; the player goes on there.</summary>
    protected async Task<GameClient> Restart(GameClient player, Action? meanwhile = null)
    {
        await Server.DisposeAsync();
        meanwhile?.Invoke();
        Server = await Start();
        return new(Server) { Id = player.Id, Token = player.Token };
    }

    /// <summary>The code in the mail that went out last.</summary>
    protected uint MailedCode() => uint.Parse(Mails.Last().Code);

    /// <summary>Puts something into a purse that would take many games to win.</summary>
    protected void Give(GameClient player, string purse, long amount) =>
        ChangeData($"insert into ledger values ('{player.Id}', '{purse}', {amount}, 'test', '', 0)");

    /// <summary>Changes the data as no player can.</summary>
    protected void ChangeData(string sql) => ReadData(sql);

    /// <summary>The one value that the SQL asks for.</summary>
    protected object? ReadData(string sql)
    {
        using var data = new SqliteConnection($"Data Source={DataFile};Pooling=False");
        data.Open();
        using var command = data.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    /// <summary>Lets a test ask for another server than the usual one.</summary>
    protected virtual GameServerOptions Change(GameServerOptions usual) => usual;

    Task<GameServer> Start() => GameServer.StartAsync(Change(new()
    {
        DataFolder = _folder,
        Time = Time,
        Seed = 7,
        Log = Log.Enqueue,
        Mail = Mails.Enqueue,
    }));

    protected sealed class ManualTime : TimeProvider
    {
        DateTimeOffset _now = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => _now;
        public void Pass(TimeSpan time) => _now += time;
    }
}
