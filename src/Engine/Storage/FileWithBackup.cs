using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>
/// A file, or several that belong together, with a backup beside it. The backup is restored when the file is damaged or missing.
/// </summary>
sealed class FileWithBackup
{
    const string BackupSuffix = ".copy";

    readonly string[] _paths;
    readonly byte[][]? _found;
    readonly byte[][]? _foundCopy;

    /// <summary>
    /// Throws an <see cref="IOException"/> when an existing file can't be read: treated as missing, it would be overwritten.
    /// </summary>
    public FileWithBackup(params string[] paths)
    {
        _paths = paths;
        _found = Find("");
        _foundCopy = Find(BackupSuffix);
    }

    /// <summary>True when neither the file nor its backup was intact, and nothing has been written since.</summary>
    public bool IsLost { get; private set; }

    string Name => Path.GetFileName(_paths[0]);

    /// <summary>
    /// The content found at start-up; null if there was none, or neither the file nor its backup was intact. <paramref name="parse"/> must
    /// throw for damaged content.
    /// </summary>
    public T? Read<T>(Func<byte[][], T> parse) where T : class
    {
        if (TryParse(_found, parse) is { } value)
        {
            if (_foundCopy is null) TryWrite(_found!);
            return value;
        }

        if (_found is null && _foundCopy is null) return null;
        CopyAs("damaged");
        if (TryParse(_foundCopy, parse) is not { } copied)
        {
            IsLost = true;
            Log.Error($"\"{Name}\" is damaged and starts anew. What was left of it is \"{Name}.damaged\" now.");
            return null;
        }

        Log.Error($"\"{Name}\" was damaged or missing, and comes back from its copy.");
        TryWrite(_foundCopy!);
        return copied;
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

    bool Try(string what, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"\"{Name}\" can't be {what}: {e.Message}");
            return false;
        }
    }

    static T? TryParse<T>(byte[][]? contents, Func<byte[][], T> parse) where T : class
    {
        try
        {
            return contents is null ? null : parse(contents);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return null;
        }
    }

    byte[][]? Find(string suffix) => File.Exists(_paths[0] + suffix) ? [.. _paths.Select(path => ReadPart(path + suffix))] : null;

    static byte[] ReadPart(string path)
    {
        try
        {
            return File.Exists(path) ? AtomicFile.Read(path) : [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"Another program is using {path}, or the game has no permission to read it. Fix this, then start the game again.", e);
        }
    }
}
