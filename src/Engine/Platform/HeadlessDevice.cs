namespace Velkor.Engine.Platform;

/// <summary>Stands in for the system: it remembers what it was asked for.</summary>
public sealed class HeadlessDevice : Device
{
    readonly List<string> _openedAddresses = [];

    public override string Clipboard { get; set; } = "";

    public IReadOnlyList<string> OpenedAddresses => _openedAddresses;

    /// <summary>Whether there is a program for them.</summary>
    public bool OpensAddresses { get; set; } = true;

    public override void OpenAddress(string address)
    {
        if (OpensAddresses) _openedAddresses.Add(address);
        else TellUnopened(address);
    }
}
