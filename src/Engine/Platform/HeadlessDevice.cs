namespace Velkor.Engine.Platform;

/// <summary>A fake device for tests, which records the requests it gets.</summary>
public sealed class HeadlessDevice : Device
{
    readonly List<string> _openedUrls = [];

    public override string Clipboard { get; set; } = "";

    public IReadOnlyList<string> OpenedUrls => _openedUrls;

    /// <summary>When false, opening a URL fails, as if no program were installed for it.</summary>
    public bool CanOpenUrls { get; set; } = true;

    public override void OpenUrl(string url)
    {
        if (CanOpenUrls) _openedUrls.Add(url);
        else ReportFailedUrl(url);
    }
}
