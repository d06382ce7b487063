namespace Velkor.Engine.Storage;

/// <summary>Everything the program keeps, as files under one root folder.</summary>
public sealed class FileStorage
{
    /// <summary>Throws an <see cref="IOException"/> that says what is wrong when nothing can be kept there.</summary>
    public FileStorage(string root)
    {
        Root = Path.GetFullPath(root);
        DataFolder = Path.Combine(Root, "data");
        CheckWritable(DataFolder);
        Preferences = new Preferences(Path.Combine(Root, "preferences.json"));
        Secrets = new Secrets(Path.Combine(Root, "secrets"), Path.Combine(Root, "secrets.key"));
    }

    public string Root { get; }

    /// <summary>Where features keep their own files. Write them with <see cref="WholeFile"/>.</summary>
    public string DataFolder { get; }

    public Preferences Preferences { get; }

    public Secrets Secrets { get; }

    internal static void CheckWritable(string folder)
    {
        var trial = Path.Combine(folder, Path.GetRandomFileName());
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(trial, new byte[4096]);
            File.Delete(trial);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The game can't save anything to {folder}: the disk is full, or the folder is read-only.", e);
        }
    }
}
