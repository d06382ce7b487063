namespace LocalServer.Core;

/// <summary>
/// Creates and updates the tables. Each feature has a list of steps, and the database stores how many steps of each list have run.
/// </summary>
sealed class Migrations
{
    readonly Dictionary<string, string[]> _steps = [];

    public void Add(string feature, string[] steps) => _steps.Add(feature, steps);

    /// <summary>
    /// Runs the missing steps. If one fails, the database stays as it was. Throws an <see cref="IOException"/> if a newer version of the game
    /// has saved the database.
    /// </summary>
    /// <param name="backUp">Called before the first missing step, unless the database is new.</param>
    public void Run(Database database, Action<Database> backUp)
    {
        // With foreign keys, a step that replaces a table would also delete all rows that refer to it.
        database.RunScript("pragma foreign_keys = off");
        using (var transaction = database.Begin())
        {
            var isNew = database.Value<long>($"select count(*) from sqlite_schema") == 0;
            database.RunScript("create table if not exists migrations (feature text primary key, steps integer not null) without rowid");
            var completed = database
                .Rows($"select feature, steps from migrations", row => KeyValuePair.Create(row.GetString(0), row.GetInt32(1)))
                .ToDictionary();
            foreach (var (feature, count) in completed)
                if (count > _steps.GetValueOrDefault(feature, []).Length)
                    throw new IOException("server.db in it was saved by a newer version of the game. Please update the game.");
            if (!isNew && _steps.Any(feature => completed.GetValueOrDefault(feature.Key) < feature.Value.Length))
                backUp(database);
            foreach (var (feature, steps) in _steps)
            {
                var count = completed.GetValueOrDefault(feature);
                if (count == steps.Length)
                    continue;
                foreach (var step in steps[count..])
                    database.RunScript(step);
                database.Run($"insert or replace into migrations values ({feature}, {steps.Length})");
            }
            transaction.Commit();
        }
        database.RunScript("pragma foreign_keys = on");
    }
}
