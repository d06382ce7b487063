using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServer.Core;

/// <summary>Keeps a copy of the database beside it, and goes back to that when the file is damaged.</summary>
sealed class GoodCopy(string file, GameServerOptions options)
{
    static readonly TimeSpan Every = TimeSpan.FromMinutes(5);

    // In bytes. A game needs some thousand, so this is enough for days.
    const long RoomToPlay = 20_000_000;

    readonly string _copy = $"{file}.copy";
    readonly string _unfinished = $"{file}.copy.new";

    // Not at once: the player is waiting for the start.
    DateTimeOffset _next = options.Time.GetUtcNow() + TimeSpan.FromMinutes(1);
    long _changes;

    /// <summary>Call it before the file is opened.</summary>
    public void Rescue()
    {
        // A program that was killed leaves it behind, and the game may need the room to start at all.
        Patience.Try(() => File.Delete(_unfinished));
        var isMissing = !File.Exists(file);
        if (isMissing ? !File.Exists(_copy) : IsSound(file))
            return;

        // What SQLite keeps beside its file belongs to it.
        foreach (var part in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + part))
                Patience.Try(() => File.Move(file + part, $"{file}.damaged{part}", overwrite: true));

        var fault = isMissing ? $"{file} is missing" : $"{file} was damaged and is now {Path.GetFileName(file)}.damaged";
        if (File.Exists(_copy) && IsSound(_copy))
        {
            Place(file, () => Patience.Try(() => File.Copy(_copy, _unfinished, overwrite: true)));
            options.Restored();
            options.Log($"{fault}. The game goes on from the copy of {File.GetLastWriteTime(_copy):g}.");
        }
        else
        {
            options.Log($"{fault}. There is no good copy, so all players start anew.");
        }
    }

    /// <summary>Takes a new copy when something has changed and the last one is some minutes old, or else <paramref name="now"/>.</summary>
    public void Renew(Database database, bool now = false)
    {
        var wait = _next - options.Time.GetUtcNow();
        // A longer one comes from a clock that was ahead.
        var isEarly = wait > TimeSpan.Zero && wait <= Every;
        if (database.Changes == _changes || isEarly && !now)
            return;
        (_changes, _next) = (database.Changes, options.Time.GetUtcNow() + Every);
        try
        {
            Take(database);
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            options.Log($"There is no new copy of {file}: {fault.Message}");
        }
    }

    void Take(Database database)
    {
        if (FindRoom() < database.Size + RoomToPlay)
            throw new IOException("the disk has no room for it.");
        Place(_copy, () => database.Run($"vacuum into {_unfinished}"));
    }

    /// <summary>Puts a file in its place once it is whole. What a full disk cuts short goes again.</summary>
    void Place(string target, Action write)
    {
        try
        {
            write();
            Patience.Try(() => File.Move(_unfinished, target, overwrite: true));
        }
        finally
        {
            Patience.Try(() => File.Delete(_unfinished));
        }
    }

    long FindRoom()
    {
        try
        {
            return new DriveInfo(file).AvailableFreeSpace;
        }
        catch (ArgumentException)
        {
            // A Windows folder on another computer doesn't tell.
            return long.MaxValue;
        }
    }

    static bool IsSound(string file)
    {
        // SQLite takes an emptied file for a new one.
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
