using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace LocalServer.Tests;

/// <summary>Runs each test against its own server, with a manual clock. If a test fails, the server's log is printed.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    readonly ITestOutputHelper? _output = TestContext.Current.TestOutputHelper;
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

    /// <summary>Data folder for a second server; deleted with the test.</summary>
    protected string NewFolder() => Path.Combine(_folder, Guid.NewGuid().ToString());

    /// <summary>Restarts the server on the same data, and returns a new client for the player.</summary>
    protected async Task<GameClient> Restart(GameClient player, Action? meanwhile = null)
    {
        await Server.DisposeAsync();
        meanwhile?.Invoke();
        Server = await Start();
        return new(Server) { Id = player.Id, Token = player.Token };
    }

    /// <summary>The code in the latest mail.</summary>
    protected uint MailedCode() => uint.Parse(Mails.Last().Code);

    /// <summary>Credits a balance directly in the database.</summary>
    protected void Credit(GameClient player, string currency, long amount) =>
        ChangeData($"insert into ledger (player, purse, amount, reason, subject, at) values ('{player.Id}', '{currency}', {amount}, 'test', '', 0)");

    /// <summary>Runs SQL directly on the server's database.</summary>
    protected void ChangeData(string sql) => ReadData(sql);

    /// <summary>Returns the first value of the query's result.</summary>
    protected object? ReadData(string sql)
    {
        using var data = new SqliteConnection($"Data Source={DataFile};Pooling=False");
        data.Open();
        using var command = data.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    protected virtual GameServerOptions ConfigureOptions(GameServerOptions defaults) => defaults;

    Task<GameServer> Start() => GameServer.StartAsync(ConfigureOptions(new()
    {
        DataFolder = _folder,
        Time = Time,
        Seed = 7,
        Log = line =>
        {
            Log.Enqueue(line);
            _output?.WriteLine(line);
        },
        Mail = Mails.Enqueue,
    }));

    protected sealed class ManualTime : TimeProvider
    {
        DateTimeOffset _now = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => _now;
        public void Advance(TimeSpan time) => _now += time;
    }
}
