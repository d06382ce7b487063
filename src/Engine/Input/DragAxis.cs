namespace Velkor.Engine.Input;

/// <summary>The drag directions that an area handles; other drags bubble up to its ancestors.</summary>
public enum DragAxis
{
    Both,
    Horizontal,
    Vertical,
}
