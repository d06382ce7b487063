using System.Runtime.Versioning;

namespace LocalServer;

/// <summary>Keeps the other users of the computer out of the folders where players' data lie.</summary>
public static class PrivateFolder
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>
    /// Creates or closes the folder, and closes what is ours in it. A folder that holds anything else stays as open as it is: it may
    /// be a home, or /tmp.
    /// </summary>
    public static void Open(string path, Func<string, bool> isOurs)
    {
        // There the rights come from the user's own folder.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            Directory.CreateDirectory(path, OwnerOnly);
            var entries = Directory.GetFileSystemEntries(path);
            var ours = Array.FindAll(entries, entry => isOurs(Path.GetFileName(entry)));
            if (ours.Length == entries.Length)
                Close(path);
            foreach (var entry in ours)
                Close(entry);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Whoever writes there next says what is wrong.
        }
    }

    /// <summary>Whether another user of the computer owns the file: only its owner may set its rights, even to what they are.</summary>
    public static bool IsOthers(string file)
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
            // A memory stick knows no rights.
            return false;
        }
    }

    [UnsupportedOSPlatform("windows")]
    static void Close(string path)
    {
        try
        {
            File.SetUnixFileMode(path, File.GetUnixFileMode(path) & OwnerOnly);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A memory stick knows no rights, and what belongs to another user can't be closed.
        }
    }
}
