namespace Velkor.Engine.Widgets;

/// <summary>Where the visible part of an image grows to.</summary>
public enum FillWay
{
    Right,
    Left,
    Up,
    Down,

    /// <summary>Like the hand of a clock, from twelve.</summary>
    Clockwise,
    CounterClockwise,
}
