namespace Velkor.Zentrix.Core.States.Channels;

/// <summary>The screen that covers the menu while the server is asked something; each show needs its hide.</summary>
public sealed class WaitingChannels : IDisposable
{
    public ReactiveTrigger showWaitingScreen { get; } = new();
    public ReactiveTrigger hideWaitingScreen { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
