namespace Velkor.Engine.Storage;

/// <summary>All files that the program stores, under one root folder.</summary>
public sealed class FileStorage
{
    /// <summary>Throws an <see cref="IOException"/> with a message for the player if the folder isn't writable.</summary>
    public FileStorage(string root)
    {
        Root = Path.GetFullPath(root);
        DataFolder = Path.Combine(Root, "data");
        CheckWritable(DataFolder);
        Preferences = new Preferences(Path.Combine(Root, "preferences.json"));
        Secrets = new Secrets(Path.Combine(Root, "secrets"), Path.Combine(Root, "secrets.key"));
    }

    public string Root { get; }

    /// <summary>Where features keep their own files. Write them with <see cref="AtomicFile"/>.</summary>
    public string DataFolder { get; }

    public Preferences Preferences { get; }

    public Secrets Secrets { get; }

    internal static void CheckWritable(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // Deleted on close, because a virus scanner could block a separate delete.
            using var probe = File.Create(Path.Combine(folder, Path.GetRandomFileName()), bufferSize: 0, FileOptions.DeleteOnClose);
            probe.Write(new byte[4096]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The game can't save anything to {folder}: the disk is full, or the folder is read-only.", error);
        }
    }
}
