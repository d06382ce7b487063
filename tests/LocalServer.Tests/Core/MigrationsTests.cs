using LocalServer.Core;
using Microsoft.Data.Sqlite;

namespace LocalServer.Tests.Core;

public class MigrationsTests : ServerTest
{
    [Fact]
    public async Task A_database_from_before_there_were_migrations_is_upgraded_without_loss()
    {
        var player = await GameClient.NewGuest(Server);
        var token = ReadData("select hash from tokens");

        player = await Restart(player, () =>
        {
            File.Delete(DataFile);
            using var data = new SqliteConnection($"Data Source={DataFile};Pooling=False");
            data.Open();
            data.CreateFunction("name_key", (string name) => name, isDeterministic: true);
            using var command = data.CreateCommand();
            // Some of the tables as they were before there were migrations. The server creates the others.
            command.CommandText = $"""
                create table players (
                    id text primary key, created integer not null, name text not null, avatar text not null default '', status text not null default 'active',
                    email text unique collate nocase, password text, sessions integer not null default 0, last_seen integer not null default 0,
                    platform text, version text, build text, tournament_group text
                );
                create table tokens (hash text primary key, player text not null references players on delete cascade) without rowid;
                create table passes (
                    number integer primary key, id text not null unique, player text not null references players on delete cascade,
                    tournament text not null, game text not null, price integer, league text not null, opened integer not null, score integer, played integer,
                    room_opened integer, room_closes integer, cents integer, gems integer, medals integer, claimed integer not null default 0
                );
                create index players_by_name_key on players (name_key(name));
                create unique index open_pass on passes (player) where score is null;
                insert into players (id, created, name) values ('{player.Id}', 0, 'Ann');
                insert into tokens values ('{token}', '{player.Id}')
                """;
            command.ExecuteNonQuery();
        });

        Assert.Equal("Ann", (await player.Post("profile/info")).GetProperty("name").GetString());
        using (var backup = new Database($"{DataFile}.before-upgrade"))
        {
            backup.Open();
            Assert.Equal("Ann", backup.Value<string>($"select name from players"));
            Assert.Equal(0, backup.Value<long>($"select count(*) from sqlite_schema where name = 'migrations'"));
        }
        await player.Post("profile/change-name", new { name = "Ben" });
        await player.Post("gifts/claim", new { gift_id = "daily_gift" });
        for (var game = 0; game < 2; game++)
            await player.Post("multipass-tournament/start", new { tournament_id = "sunrise-cup", ad_payment = true });
    }

    [Fact]
    public void New_steps_run_once_and_keep_existing_rows()
    {
        var file = Path.Combine(Directory.CreateDirectory(NewFolder()).FullName, "server.db");
        string[] steps =
        [
            "create table games (id integer primary key); create table scores (game references games on delete cascade)",
            "alter table games add column seconds integer not null default 60",
            "create table new_games (id integer primary key, seconds integer); insert into new_games select * from games;"
                + "drop table games; alter table new_games rename to games",
        ];

        Upgrade(1, data => data.RunScript("insert into games values (7); insert into scores values (7)"));
        // Several processes may start at once.
        Parallel.For(0, 4, _ => Upgrade(3, data => Assert.Equal(60, data.Value<long>($"select seconds from games join scores on game = id"))));

        void Upgrade(int version, Action<Database> use)
        {
            var migrations = new Migrations();
            migrations.Add("games", steps[..version]);
            using var database = new Database(file);
            database.Open();
            migrations.Run(database, _ => { });
            use(database);
        }
    }

    [Theory]
    [InlineData("update migrations set steps = steps + 1 where feature = 'gifts'")]
    [InlineData("insert into migrations values ('chat', 1)")]
    public async Task A_database_of_a_newer_version_is_refused_and_keeps_its_version(string change)
    {
        const string Version = "select group_concat(feature || steps) from migrations";
        object? before = null;
        var error = await Assert.ThrowsAsync<IOException>(() => Restart(new(Server), () =>
        {
            ChangeData(change);
            before = ReadData(Version);
        }));
        Assert.Contains("newer version", error.Message);
        Assert.Equal(before, ReadData(Version));
    }
}
