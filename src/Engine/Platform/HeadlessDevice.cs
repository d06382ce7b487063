namespace Velkor.Engine.Platform;

/// <summary>Stands in for the system: it remembers what it was asked for.</summary>
public sealed class HeadlessDevice : Device
{
    readonly List<string> _openedAddresses = [];

    public override string Clipboard { get; set; } = "";

    public IReadOnlyList<string> OpenedAddresses => _openedAddresses;

    public override void OpenAddress(string address) => _openedAddresses.Add(address);
}
