using System.Collections.Concurrent;
using System.Text;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>
/// Writes a file whole or not at all: whoever reads it finds the old content or the new, whenever the program is ended. A backup
/// or a virus scanner may hold a file, and is waited for, but no longer than three seconds.
/// </summary>
public static class WholeFile
{
    const int Tries = 24;

    static readonly ConcurrentDictionary<string, Lock> Writing = new();

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> content) => Write(path, content, new FileStreamOptions());

    /// <summary>As <see cref="Write(string, ReadOnlySpan{byte})"/>, for a file that only its owner may read.</summary>
    public static void WritePrivate(string path, ReadOnlySpan<byte> content)
    {
        var options = new FileStreamOptions();
        // On Windows the rights come from the user's own folder.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Write(path, content, options);
    }

    public static byte[] Read(string path) => Patiently(() => File.ReadAllBytes(path));

    public static string ReadText(string path) => Patiently(() => File.ReadAllText(path));

    /// <summary>Deletes what is of no more use. What can't be deleted is logged, and stays.</summary>
    public static void TryDelete(string path)
    {
        try
        {
            Patiently(() => File.Delete(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{Path.GetFileName(path)}\" can't be deleted: {e.Message}");
        }
    }

    static void Write(string path, ReadOnlySpan<byte> content, FileStreamOptions options)
    {
        path = Path.GetFullPath(path);
        lock (Writing.GetOrAdd(path, _ => new Lock()))
        {
            var unfinished = path + ".new";
            File.Delete(unfinished);
            options.Mode = FileMode.CreateNew;
            options.Access = FileAccess.Write;
            using (var file = new FileStream(unfinished, options))
            {
                file.Write(content);
                // The content must be on the disk before the name is, or a power cut leaves an empty file.
                file.Flush(flushToDisk: true);
            }
            Patiently(() => File.Move(unfinished, path, overwrite: true));
        }
    }

    static void Patiently(Action work) => Patiently(() =>
    {
        work();
        return true;
    });

    static T Patiently<T>(Func<T> work)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return work();
            }
            catch (Exception e) when (tries < Tries && e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(10 * tries);
            }
        }
    }
}
