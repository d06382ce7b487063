using System.Collections.Concurrent;
using System.Text;

namespace Velkor.Engine.Storage;

/// <summary>Writes a file whole or not at all: whoever reads it finds the old content or the new, whenever the program is ended.</summary>
public static class WholeFile
{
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
            File.Move(unfinished, path, overwrite: true);
        }
    }
}
