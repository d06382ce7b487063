namespace Velkor.Engine.Storage;

/// <summary>Everything the program keeps, as files under one root folder.</summary>
public sealed class FileStorage
{
    public FileStorage(string root)
    {
        Root = Path.GetFullPath(root);
        DataFolder = Path.Combine(Root, "data");
        Directory.CreateDirectory(DataFolder);
        Preferences = new Preferences(Path.Combine(Root, "preferences.json"));
        Secrets = new Secrets(Path.Combine(Root, "secrets"), Path.Combine(Root, "secrets.key"));
    }

    public string Root { get; }

    /// <summary>Where features keep their own files. Write them with <see cref="WholeFile"/>.</summary>
    public string DataFolder { get; }

    public Preferences Preferences { get; }

    public Secrets Secrets { get; }
}
