using Microsoft.Data.Sqlite;

namespace LocalServer.Core;

/// <summary>Backs up the database to a file beside it, and restores this backup if the database is damaged or missing.</summary>
sealed class DatabaseBackup(string file, GameServerOptions options)
{
    static readonly TimeSpan Interval = TimeSpan.FromMinutes(5);

    // Disk space that a backup must leave free for the game: enough for days of play.
    const long MinFreeBytes = 20_000_000;

    // SQLite's WAL files belong to the database: they are moved and deleted with it.
    static readonly string[] DatabaseSuffixes = ["", "-wal", "-shm"];

    readonly string _backupFile = $"{file}.copy";
    readonly string _temporaryFile = $"{file}.copy.new";
    readonly string _upgradeBackupFile = $"{file}.before-upgrade";
    readonly string _damagedFile = $"{file}.damaged";

    // The first backup comes a minute after the start, so that it doesn't delay the player.
    DateTimeOffset _nextBackup = options.Time.GetUtcNow() + TimeSpan.FromMinutes(1);
    long _changesAtBackup;

    /// <summary>Must run before the database is opened.</summary>
    public void RestoreIfNeeded()
    {
        // A killed process may have left its temporary file, and the start may need the disk space.
        FileRetry.Run(() => File.Delete(_temporaryFile));
        var isMissing = !File.Exists(file);
        if (isMissing ? !File.Exists(_backupFile) : IsIntact(file))
            return;

        foreach (var suffix in DatabaseSuffixes)
            if (File.Exists(file + suffix))
                FileRetry.Run(() => File.Move(file + suffix, _damagedFile + suffix, overwrite: true));

        var problem = isMissing ? $"{file} is missing" : $"{file} was damaged and is now {Path.GetFileName(_damagedFile)}";
        if (File.Exists(_backupFile) && IsIntact(_backupFile))
        {
            WriteAtomically(file, _temporaryFile, () => FileRetry.Run(() => File.Copy(_backupFile, _temporaryFile, overwrite: true)));
            options.Restored();
            options.Log($"{problem}. The game goes on from the copy of {File.GetLastWriteTime(_backupFile):g}.");
        }
        else
        {
            options.Log($"{problem}. There is no good copy, so all players start anew.");
        }
    }

    /// <summary>
    /// Takes a backup if the database has changed and the last backup is five minutes old. <paramref name="now"/> skips the wait, but not
    /// the check for changes.
    /// </summary>
    public void BackUpIfDue(Database database, bool now = false)
    {
        var wait = _nextBackup - options.Time.GetUtcNow();
        // If the wait is longer, the clock was ahead when the time was set.
        var isEarly = wait > TimeSpan.Zero && wait <= Interval;
        if (database.Changes == _changesAtBackup || isEarly && !now)
            return;
        (_changesAtBackup, _nextBackup) = (database.Changes, options.Time.GetUtcNow() + Interval);
        TryBackUp(database, _backupFile, _temporaryFile, () => database.Run($"vacuum into {_temporaryFile}"));
    }

    /// <summary>
    /// Copies the database to a file of its own, which later backups don't replace. Call it while holding the write lock, so that only one
    /// process writes the copy.
    /// </summary>
    public void BackUpBeforeUpgrade(Database database)
    {
        var temporaryFile = $"{_upgradeBackupFile}.new";
        TryBackUp(database, _upgradeBackupFile, temporaryFile, () => Database.Copy(file, temporaryFile));
    }

    /// <summary>Erases deleted data from the database file, where it would stay readable, and from all copies.</summary>
    public void EraseDeletedData(Database database)
    {
        // Replaces the last backup instead of deleting it, so that there is always one. If this fails, the next backup replaces it.
        BackUpIfDue(database, now: true);
        try
        {
            foreach (var suffix in DatabaseSuffixes)
            {
                FileRetry.Run(() => File.Delete(_upgradeBackupFile + suffix));
                FileRetry.Run(() => File.Delete(_damagedFile + suffix));
            }
            // Deleted rows stay readable in the file until vacuum rewrites it. The result is in the WAL file until the checkpoint copies it to
            // the database file.
            database.RunScript("vacuum");
            if (database.Value<long>($"pragma wal_checkpoint(truncate)") != 0)
                throw new IOException("another program is reading it.");
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            options.Log($"Deleted data may remain in {file} or its copies: {error.Message}");
        }
    }

    void TryBackUp(Database database, string target, string temporaryFile, Action write)
    {
        try
        {
            if (GetFreeBytes() < database.Size + MinFreeBytes)
                throw new IOException("the disk has no room for it.");
            WriteAtomically(target, temporaryFile, write);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            options.Log($"There is no new copy of {file}: {error.Message}");
        }
    }

    /// <summary>Writes a temporary file, then moves it to the target. Incomplete files are deleted.</summary>
    static void WriteAtomically(string target, string temporaryFile, Action write)
    {
        try
        {
            write();
            FileRetry.Run(() => File.Move(temporaryFile, target, overwrite: true));
        }
        finally
        {
            FileRetry.Run(() => File.Delete(temporaryFile));
        }
    }

    long GetFreeBytes()
    {
        try
        {
            return new DriveInfo(file).AvailableFreeSpace;
        }
        catch (ArgumentException)
        {
            // Windows network paths have no drive information.
            return long.MaxValue;
        }
    }

    static bool IsIntact(string file)
    {
        // SQLite treats an empty file as a new database.
        if (new FileInfo(file).Length == 0)
            return false;
        try
        {
            using var database = new Database(file);
            database.Open();
            return database.Value<string>($"pragma quick_check(1)") == "ok";
        }
        catch (SqliteException error) when (Database.IsDamage(error))
        {
            return false;
        }
    }
}
