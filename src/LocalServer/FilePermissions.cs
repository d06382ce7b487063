using System.Runtime.Versioning;

namespace LocalServer;

/// <summary>Restricts the data folders to their owner (Unix file permissions).</summary>
public static class FilePermissions
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>
    /// Creates the folder if needed, and restricts it and our files in it to the owner. A folder that also holds other files keeps its
    /// permissions: it may be a home directory or /tmp.
    /// </summary>
    public static void RestrictToOwner(string path, Func<string, bool> isOurs)
    {
        // On Windows, files inherit their permissions from the user's profile.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            Directory.CreateDirectory(path, OwnerOnly);
            var entries = Directory.GetFileSystemEntries(path);
            var ours = Array.FindAll(entries, entry => isOurs(Path.GetFileName(entry)));
            if (ours.Length == entries.Length)
                Restrict(path);
            foreach (var entry in ours)
                Restrict(entry);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Ignored: the next write to the folder fails with a clear message.
        }
    }

    /// <summary>Whether another user owns the file. Only the owner can set permissions, even to the same value.</summary>
    public static bool IsOwnedByAnotherUser(string file)
    {
        try
        {
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(file, File.GetUnixFileMode(file));
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            // FAT file systems have no permissions.
            return false;
        }
    }

    [UnsupportedOSPlatform("windows")]
    static void Restrict(string path)
    {
        try
        {
            File.SetUnixFileMode(path, File.GetUnixFileMode(path) & OwnerOnly);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // FAT file systems have no permissions, and other users' files can't be changed.
        }
    }
}
