namespace Velkor.Engine.Platform;

public enum ScreenOrientation
{
    Portrait,
    Landscape,
}
