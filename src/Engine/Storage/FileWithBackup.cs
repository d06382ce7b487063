using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>
/// A file, or several that belong together, with a backup beside it. The backup is restored when the file is damaged or missing.
/// </summary>
sealed class FileWithBackup
{
    const string BackupSuffix = ".copy";

    readonly string[] _paths;
    readonly byte[][]? _content;
    readonly byte[][]? _backup;

    /// <summary>
    /// Throws an <see cref="IOException"/> when an existing file can't be read: treated as missing, it would be overwritten.
    /// </summary>
    public FileWithBackup(params string[] paths)
    {
        _paths = paths;
        _content = ReadAll("");
        _backup = ReadAll(BackupSuffix);
    }

    /// <summary>True when neither the file nor its backup was intact, and nothing has been written since.</summary>
    public bool IsLost { get; private set; }

    string Name => Path.GetFileName(_paths[0]);

    /// <summary>
    /// Returns the content found at startup, or null if there was none, or if neither the file nor its backup was intact.
    /// <paramref name="parse"/> must throw for damaged content.
    /// </summary>
    public T? Read<T>(Func<byte[][], T> parse) where T : class
    {
        if (TryParse(_content, parse) is { } value)
        {
            if (_backup is null) TryWrite(_content!);
            return value;
        }

        if (_content is null && _backup is null) return null;
        CopyAs("damaged");
        if (TryParse(_backup, parse) is not { } restored)
        {
            IsLost = true;
            Log.Error($"\"{Name}\" is damaged and starts anew. What was left of it is \"{Name}.damaged\" now.");
            return null;
        }

        Log.Error($"\"{Name}\" was damaged or missing, and comes back from its copy.");
        TryWrite(_backup!);
        return restored;
    }

    /// <summary>Writes the file and its backup. Logs a failure and returns false.</summary>
    public bool TryWrite(params byte[][] contents) => Try("saved", () =>
    {
        IsLost = false;
        foreach (var suffix in new[] { "", BackupSuffix })
            for (var index = 0; index < _paths.Length; index++) AtomicFile.WritePrivate(_paths[index] + suffix, contents[index]);
    });

    /// <summary>Copies the current files, with the name as a suffix.</summary>
    public void CopyAs(string name) => Try("set aside", () =>
    {
        foreach (var path in _paths)
            if (File.Exists(path)) File.Copy(path, $"{path}.{name}", overwrite: true);
    });

    bool Try(string action, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"\"{Name}\" can't be {action}: {error.Message}");
            return false;
        }
    }

    static T? TryParse<T>(byte[][]? contents, Func<byte[][], T> parse) where T : class
    {
        try
        {
            return contents is null ? null : parse(contents);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return null;
        }
    }

    byte[][]? ReadAll(string suffix) => File.Exists(_paths[0] + suffix) ? [.. _paths.Select(path => ReadPart(path + suffix))] : null;

    static byte[] ReadPart(string path)
    {
        try
        {
            return File.Exists(path) ? AtomicFile.Read(path) : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"Another program is using {path}, or the game has no permission to read it. Fix this, then start the game again.", error);
        }
    }
}
