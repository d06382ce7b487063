namespace Velkor.Engine.Platform;

public enum DeviceKind
{
    IPhone,
    Android,
    Desktop,
}
