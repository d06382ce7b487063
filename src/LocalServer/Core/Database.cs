using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServer.Core;

/// <summary>The server's SQLite database. Values in interpolated SQL become parameters, which prevents SQL injection.</summary>
sealed class Database(string file) : IDisposable
{
    readonly SqliteConnection _connection = Connect(file);
    long _changesWithoutBackup;

    /// <summary>A readable message if the database can't be written; null for any other error.</summary>
    public static string? DescribeWriteError(Exception error) => (error as SqliteException)?.SqliteErrorCode switch
    {
        raw.SQLITE_FULL => "The game can't save anything: the disk is full.",
        raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM =>
            "The game can't save anything: it has no permission to write to its data folder.",
        raw.SQLITE_IOERR => "The game can't save anything: the disk is full or doesn't work.",
        raw.SQLITE_BUSY => "The game can't save anything: another program is using its data.",
        _ => null,
    };

    /// <summary>Whether the disk is full. SQLite reports a used-up quota as an I/O error.</summary>
    public static bool IsDiskFull(Exception error) => error is SqliteException { SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR };

    /// <summary>Whether the error means that the file is damaged, or isn't a database.</summary>
    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB;

    /// <summary>Rows changed since the file was opened, without those of <see cref="RunWithoutBackup"/>.</summary>
    public long Changes => Value<long>($"select total_changes()") - _changesWithoutBackup;

    /// <summary>In bytes.</summary>
    public long Size => Value<long>($"select page_count * page_size from pragma_page_count, pragma_page_size");

    /// <summary>Takes the write lock at once, so that a second process on the same database waits.</summary>
    public SqliteTransaction Begin() => _connection.BeginTransaction(deferred: false);

    public void Open() => FileRetry.Run(OpenOnce);

    /// <summary>Copies the last committed state of a database, even while another connection holds its write lock.</summary>
    public static void Copy(string file, string target)
    {
        using var source = Connect(file, SqliteOpenMode.ReadOnly);
        using var copy = Connect(target);
        source.Open();
        copy.Open();
        source.BackupDatabase(copy);
    }

    /// <summary>Runs one or more statements without parameters. To pass values, use <see cref="Run"/>.</summary>
    public void RunScript(string sql)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>Returns the number of changed rows.</summary>
    public int Run(FormattableString sql)
    {
        using var command = Command(sql);
        return command.ExecuteNonQuery();
    }

    /// <summary>Makes a change that is too unimportant to trigger a backup.</summary>
    public void RunWithoutBackup(FormattableString sql) => _changesWithoutBackup += Run(sql);

    /// <summary>The first value of the first row, or the type's default if there is none.</summary>
    public T? Value<T>(FormattableString sql)
    {
        using var command = Command(sql);
        using var row = command.ExecuteReader();
        return row.Read() && !row.IsDBNull(0) ? row.GetFieldValue<T>(0) : default;
    }

    public List<T> Rows<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var command = Command(sql);
        using var row = command.ExecuteReader();
        var rows = new List<T>();
        while (row.Read())
            rows.Add(read(row));
        return rows;
    }

    public void Dispose() => _connection.Dispose();

    static SqliteConnection Connect(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, ForeignKeys = true, Pooling = false }.ToString());

    void OpenOnce()
    {
        try
        {
            _connection.Open();
            RunScript("pragma journal_mode = wal; pragma synchronous = normal");
            // If another program has locked the file, SQLite opens it read-only and fails only on a write, so write something.
            RunScript("pragma user_version = 0");
        }
        catch
        {
            // Close the file: if it is damaged, its backup replaces it, and Windows can't move open files.
            _connection.Close();
            throw;
        }
    }

    SqliteCommand Command(FormattableString sql)
    {
        var command = _connection.CreateCommand();
        var names = new object[sql.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            names[i] = $"$p{i}";
            var value = sql.GetArgument(i);
            command.Parameters.AddWithValue($"$p{i}", value is Enum name ? name.ToString() : value ?? DBNull.Value);
        }
        command.CommandText = string.Format(sql.Format, names);
        return command;
    }
}
