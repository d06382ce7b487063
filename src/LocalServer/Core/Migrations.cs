using Microsoft.Data.Sqlite;

namespace LocalServer.Core;

/// <summary>
/// Creates and updates the tables. Each feature has a list of steps, and the database stores how many steps of each list have run.
/// </summary>
sealed class Migrations
{
    readonly Dictionary<string, string[]> _steps = [];

    public void Add(string feature, string[] steps) => _steps.Add(feature, steps);

    /// <summary>Throws an <see cref="IOException"/> if a newer version of the game has saved the file, and leaves the file unchanged.</summary>
    public void CheckVersion(string file)
    {
        if (!File.Exists(file))
            return;
        try
        {
            using var database = new Database(file, SqliteOpenMode.ReadOnly);
            database.Open();
            if (CountCompleted(database).Any(feature => feature.Value > _steps.GetValueOrDefault(feature.Key, []).Length))
                throw new IOException($"{Path.GetFileName(file)} in it was saved by a newer version of the game. Please update the game.");
        }
        catch (SqliteException error) when (Database.IsDamage(error))
        {
            // The backup will replace the damaged file.
        }
    }

    /// <summary>Runs the missing steps, after a backup. If one fails, the database stays as it was.</summary>
    public void Run(Database database, DatabaseBackup backup)
    {
        var completed = CountCompleted(database);
        if (_steps.All(feature => completed.GetValueOrDefault(feature.Key) == feature.Value.Length))
            return;
        if (database.Value<long>($"select count(*) from sqlite_schema") > 0)
            backup.BackUp(database);
        // With foreign keys, a step that replaces a table would also delete all rows that refer to it.
        database.RunScript("pragma foreign_keys = off");
        using (var transaction = database.Begin())
        {
            database.RunScript("create table if not exists migrations (feature text primary key, steps integer not null) without rowid");
            // Another process may have run the steps while this one waited for the lock.
            completed = CountCompleted(database);
            foreach (var (feature, steps) in _steps)
            {
                foreach (var step in steps.Skip(completed.GetValueOrDefault(feature)))
                    database.RunScript(step);
                database.Run($"insert or replace into migrations values ({feature}, {steps.Length})");
            }
            transaction.Commit();
        }
        database.RunScript("pragma foreign_keys = on");
    }

    /// <summary>The number of completed steps by feature. Databases from before there were migrations have no record of them.</summary>
    static Dictionary<string, int> CountCompleted(Database database) =>
        database.Value<long>($"select count(*) from sqlite_schema where name = 'migrations'") == 0
            ? []
            : database.Rows($"select feature, steps from migrations", row => KeyValuePair.Create(row.GetString(0), row.GetInt32(1))).ToDictionary();
}
