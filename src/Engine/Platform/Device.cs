using Velkor.Engine.Reactive;
using Velkor.Engine.Sound;

namespace Velkor.Engine.Platform;

/// <summary>The phone that the program stands for, and what it asks of the system around it.</summary>
public abstract class Device
{
    readonly ObservableValue<string> _unopenedAddress = new("");

    public DeviceKind Kind { get; set; } = DeviceKind.IPhone;

    /// <summary>Switches on what only developers of the game should see.</summary>
    public bool IsDevelopmentEditor { get; set; }

    public NotificationService Notifications { get; } = new();

    public LocationService Location { get; } = new();

    public Haptics Haptics { get; } = new();

    /// <summary>The language that the system speaks, such as "pt".</summary>
    public string Language { get; set; } = "en";

    /// <summary>The text that other programs copied, or that they can paste; empty where there is no clipboard.</summary>
    public abstract string Clipboard { get; set; }

    /// <summary>Opens a web page, a mail or another program by its address, outside of this one.</summary>
    public abstract void OpenAddress(string address);

    /// <summary>The last address that nothing opened. The same one is told again.</summary>
    public ReadOnlyObservableValue<string> UnopenedAddress => _unopenedAddress;

    protected void TellUnopened(string address) => _unopenedAddress.SetAndNotify(address);
}
