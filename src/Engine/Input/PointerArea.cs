using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Input;

/// <summary>
/// Receives pointer events within its node's rectangle and blocks the nodes below. Events without a handler bubble up to the areas of its
/// ancestors.
/// </summary>
public sealed class PointerArea : Component
{
    // The value of Pointer.Clicks when the last click on this area began.
    int _lastClick;

    public event Action<PointerEvent>? Pressed;

    /// <summary>Raised for each movement until the release, also outside the area.</summary>
    public event Action<PointerEvent>? Moved;

    /// <summary>Raised when the press ends: with its release, also outside the area, or when it becomes a drag.</summary>
    public event Action<PointerEvent>? Released;

    /// <summary>Raised for a press and release on the area, without a drag.</summary>
    public event Action<PointerEvent>? Clicked;

    public event Action<PointerEvent>? DragStarted;
    public event Action<PointerEvent>? Dragged;
    public event Action<PointerEvent>? DragEnded;

    /// <summary>
    /// Raised when the mouse wheel turns along the area's axis, with the distance in screen units; up and right are positive.
    /// </summary>
    public event Action<Vector2>? Scrolled;

    public DragAxis DragAxis { get; set; }

    /// <summary>Receives pointer events without blocking the nodes below.</summary>
    public bool PassesThrough { get; set; }

    /// <summary>Excludes screen points from the area, such as those in a hole.</summary>
    public Func<Vector2, bool>? Excludes { get; set; }

    /// <summary>Also blocks the descendants of its node.</summary>
    internal bool CoversChildren { get; set; }

    /// <summary>Whether the last click began on this area. A double click begins with its first press.</summary>
    internal bool GotFirstPress => _lastClick == App.Pointer.Clicks;

    internal bool TakesPress => CoversChildren || Pressed is not null || Moved is not null || Released is not null || Clicked is not null;

    internal bool TakesWheel(Vector2 delta) => Scrolled is not null && IsAlongAxis(delta);

    // Ignores the press animation: a release near the edge of a shrunken button still counts.
    internal bool Contains(Vector2 screenPoint) =>
        Node.Rect.Contains(Node.ScreenToLocal(screenPoint) * Node.PressScale) && Excludes?.Invoke(screenPoint) != true;

    internal bool TakesDrag(Vector2 travel) =>
        (DragStarted is not null || Dragged is not null || DragEnded is not null) && IsAlongAxis(travel);

    internal void Press(PointerEvent e)
    {
        if (!App.Pointer.IsDoubleClick) _lastClick = App.Pointer.Clicks;
        Pressed?.Invoke(e);
    }

    internal void Move(PointerEvent e) => Moved?.Invoke(e);

    internal void Release(PointerEvent e) => Released?.Invoke(e);

    internal void Click(PointerEvent e) => Clicked?.Invoke(e);

    internal void StartDrag(PointerEvent e) => DragStarted?.Invoke(e);

    internal void Drag(PointerEvent e) => Dragged?.Invoke(e);

    internal void EndDrag(PointerEvent e) => DragEnded?.Invoke(e);

    internal void Scroll(Vector2 delta) => Scrolled?.Invoke(delta);

    bool IsAlongAxis(Vector2 delta) => DragAxis switch
    {
        DragAxis.Horizontal => Math.Abs(delta.X) > Math.Abs(delta.Y),
        DragAxis.Vertical => Math.Abs(delta.Y) > Math.Abs(delta.X),
        _ => true,
    };
}
