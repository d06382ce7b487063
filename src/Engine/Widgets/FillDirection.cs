namespace Velkor.Engine.Widgets;

/// <summary>The direction in which an image, such as a progress bar, fills up.</summary>
public enum FillDirection
{
    Right,
    Left,
    Up,
    Down,

    /// <summary>Like the hand of a clock, from twelve.</summary>
    Clockwise,
    CounterClockwise,
}
