using System.Collections.Concurrent;
using System.Text;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>
/// Writes files atomically: readers see the old content or the new, never a part. While a backup program or virus scanner locks the file,
/// the operation is retried for up to three seconds.
/// </summary>
public static class AtomicFile
{
    const int MaxTries = 24;

    static readonly ConcurrentDictionary<string, Lock> Locks = new();

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> content) => Write(path, content, new FileStreamOptions());

    /// <summary>Like <see cref="Write(string, ReadOnlySpan{byte})"/>, for a file that only its owner may read.</summary>
    public static void WritePrivate(string path, ReadOnlySpan<byte> content)
    {
        var options = new FileStreamOptions();
        // On Windows the permissions are inherited from the user's folder.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Write(path, content, options);
    }

    public static byte[] Read(string path) => Retry(() => File.ReadAllBytes(path));

    public static string ReadText(string path) => Retry(() => File.ReadAllText(path));

    /// <summary>Deletes a file that is no longer needed. A failure is only logged.</summary>
    public static void TryDelete(string path)
    {
        try
        {
            Retry(() => File.Delete(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{Path.GetFileName(path)}\" can't be deleted: {error.Message}");
        }
    }

    static void Write(string path, ReadOnlySpan<byte> content, FileStreamOptions options)
    {
        path = Path.GetFullPath(path);
        lock (Locks.GetOrAdd(path, _ => new Lock()))
        {
            var unfinished = path + ".new";
            File.Delete(unfinished);
            options.Mode = FileMode.CreateNew;
            options.Access = FileAccess.Write;
            using (var file = new FileStream(unfinished, options))
            {
                file.Write(content);
                // Flushes before the rename; otherwise a power cut could leave an empty file.
                file.Flush(flushToDisk: true);
            }
            Retry(() => File.Move(unfinished, path, overwrite: true));
        }
    }

    static void Retry(Action work) => Retry(() =>
    {
        work();
        return true;
    });

    static T Retry<T>(Func<T> work)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return work();
            }
            catch (Exception error) when (tries < MaxTries && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(10 * tries);
            }
        }
    }
}
