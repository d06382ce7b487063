namespace Velkor.Engine.Platform;

public enum LocationStatus
{
    Stopped,
    Initializing,
    Running,
}
