namespace Velkor.Engine.Input;

/// <summary>The directions in which an area takes a drag; others pass up to the areas above it.</summary>
public enum DragAxis
{
    Both,
    Horizontal,
    Vertical,
}
