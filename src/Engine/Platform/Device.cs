using Velkor.Engine.Reactive;
using Velkor.Engine.Sound;

namespace Velkor.Engine.Platform;

/// <summary>The emulated phone, and the services of the operating system that the game uses.</summary>
public abstract class Device
{
    readonly ObservableValue<string> _failedUrl = new("");

    public DeviceKind Kind { get; set; } = DeviceKind.IPhone;

    /// <summary>Enables the features that only developers should see.</summary>
    public bool IsDevelopmentEditor { get; set; }

    public NotificationService Notifications { get; } = new();

    public LocationService Location { get; } = new();

    public Haptics Haptics { get; } = new();

    /// <summary>The language of the system, such as "pt".</summary>
    public string Language { get; set; } = "en";

    /// <summary>The text of the system clipboard; empty if there is none.</summary>
    public abstract string Clipboard { get; set; }

    /// <summary>Opens a URL outside the game: a web page, an email or another program.</summary>
    public abstract void OpenUrl(string url);

    /// <summary>The last URL that no program could open. Subscribers are notified again if the same one fails again.</summary>
    public IReadOnlyObservableValue<string> FailedUrl => _failedUrl;

    protected void ReportFailedUrl(string url) => _failedUrl.SetAndNotify(url);
}
