using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServer.Core;

/// <summary>Backs up the database to a file beside it, and restores the backup when the database is damaged or missing.</summary>
sealed class DatabaseBackup(string file, GameServerOptions options)
{
    static readonly TimeSpan Interval = TimeSpan.FromMinutes(5);

    // Free disk space in bytes to leave for the game: enough for days of play.
    const long MinFreeBytes = 20_000_000;

    readonly string _copy = $"{file}.copy";
    readonly string _unfinished = $"{file}.copy.new";

    // The first backup comes a minute after the start, so that it doesn't delay the player.
    DateTimeOffset _next = options.Time.GetUtcNow() + TimeSpan.FromMinutes(1);
    long _changes;

    /// <summary>Call it before the file is opened.</summary>
    public void RestoreIfNeeded()
    {
        // Deletes the temporary file of a killed process, because the start may need the disk space.
        FileRetry.Run(() => File.Delete(_unfinished));
        var isMissing = !File.Exists(file);
        if (isMissing ? !File.Exists(_copy) : IsIntact(file))
            return;

        // SQLite's WAL files belong to the database and move with it.
        foreach (var part in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + part))
                FileRetry.Run(() => File.Move(file + part, $"{file}.damaged{part}", overwrite: true));

        var fault = isMissing ? $"{file} is missing" : $"{file} was damaged and is now {Path.GetFileName(file)}.damaged";
        if (File.Exists(_copy) && IsIntact(_copy))
        {
            WriteAtomically(file, () => FileRetry.Run(() => File.Copy(_copy, _unfinished, overwrite: true)));
            options.Restored();
            options.Log($"{fault}. The game goes on from the copy of {File.GetLastWriteTime(_copy):g}.");
        }
        else
        {
            options.Log($"{fault}. There is no good copy, so all players start anew.");
        }
    }

    /// <summary>
    /// Takes a backup if the database has changed and the last backup is five minutes old. <paramref name="now"/> skips the wait, but not
    /// the check for changes.
    /// </summary>
    public void BackUpIfDue(Database database, bool now = false)
    {
        var wait = _next - options.Time.GetUtcNow();
        // A longer wait means that the clock was ahead when the time was set.
        var isEarly = wait > TimeSpan.Zero && wait <= Interval;
        if (database.Changes == _changes || isEarly && !now)
            return;
        (_changes, _next) = (database.Changes, options.Time.GetUtcNow() + Interval);
        try
        {
            BackUp(database);
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            options.Log($"There is no new copy of {file}: {fault.Message}");
        }
    }

    void BackUp(Database database)
    {
        if (GetFreeBytes() < database.Size + MinFreeBytes)
            throw new IOException("the disk has no room for it.");
        WriteAtomically(_copy, () => database.Run($"vacuum into {_unfinished}"));
    }

    /// <summary>Writes a temporary file, then moves it to the target. Incomplete files are deleted.</summary>
    void WriteAtomically(string target, Action write)
    {
        try
        {
            write();
            FileRetry.Run(() => File.Move(_unfinished, target, overwrite: true));
        }
        finally
        {
            FileRetry.Run(() => File.Delete(_unfinished));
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
            return database.Value<string>($"pragma quick_check(1)") == "ok";
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB)
        {
            return false;
        }
    }
}
