namespace Velkor.Engine.Layout;

/// <summary>Where things go when there is more room than they take.</summary>
public enum Align
{
    Start,
    Center,
    End,

    /// <summary>Across the line: as wide as there is room. Along it: the room goes in between.</summary>
    Stretch,
}
