namespace LocalServer;

/// <summary>Keeps the other users of the computer out of the folders where players' data lie.</summary>
public static class PrivateFolder
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Creates or closes the folder. One that holds anything but ours stays as open as it is: it may be a home, or /tmp.</summary>
    public static void Open(string path, Func<string, bool> isOurs)
    {
        // There the rights come from the user's own folder.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            Directory.CreateDirectory(path, OwnerOnly);
            if (Directory.EnumerateFileSystemEntries(path).All(entry => isOurs(Path.GetFileName(entry))))
                File.SetUnixFileMode(path, OwnerOnly);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A memory stick knows no rights, and whoever writes there next says what else is wrong.
        }
    }
}
