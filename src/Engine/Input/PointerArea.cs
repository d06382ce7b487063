using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Input;

/// <summary>
/// Receives pointer events within its node's rectangle and blocks the nodes below. Events without a handler bubble up to the areas of its
/// ancestors.
/// </summary>
public sealed class PointerArea : Component
{
    public event Action<PointerEvent>? Pressed;

    /// <summary>Every movement until the release, also outside of the area.</summary>
    public event Action<PointerEvent>? Moved;

    /// <summary>The end of a press, wherever it is, also when a drag takes it away.</summary>
    public event Action<PointerEvent>? Released;

    /// <summary>Pressed and released on the area, without a drag.</summary>
    public event Action<PointerEvent>? Clicked;

    public event Action<PointerEvent>? DragStarted;
    public event Action<PointerEvent>? Dragged;
    public event Action<PointerEvent>? DragEnded;

    /// <summary>The wheel along the area's axis; x and y in screen units, up and right positive.</summary>
    public event Action<Vector2>? Scrolled;

    public DragAxis DragAxis { get; set; }

    /// <summary>Receives pointer events without blocking the nodes below.</summary>
    public bool PassesThrough { get; set; }

    /// <summary>Excludes screen points from the area, such as those in a hole.</summary>
    public Func<Vector2, bool>? Excludes { get; set; }

    /// <summary>Also blocks the descendants of its node.</summary>
    internal bool CoversChildren { get; set; }

    /// <summary>The number of the last click that started on this area.</summary>
    internal int LastClick { get; private set; }

    internal bool TakesPress => CoversChildren || Pressed is not null || Moved is not null || Released is not null || Clicked is not null;

    internal bool TakesWheel(Vector2 way) => Scrolled is not null && IsAlongAxis(way);

    internal bool Contains(Vector2 screenPoint) =>
        Node.Rect.Contains(Node.ScreenToLocal(screenPoint)) && Excludes?.Invoke(screenPoint) != true;

    internal bool TakesDrag(Vector2 travel) =>
        (DragStarted is not null || Dragged is not null || DragEnded is not null) && IsAlongAxis(travel);

    internal void Press(PointerEvent e)
    {
        if (!App.Pointer.IsDoubleClick) LastClick = App.Pointer.Clicks;
        Pressed?.Invoke(e);
    }

    internal void Move(PointerEvent e) => Moved?.Invoke(e);

    internal void Release(PointerEvent e) => Released?.Invoke(e);

    internal void Click(PointerEvent e) => Clicked?.Invoke(e);

    internal void StartDrag(PointerEvent e) => DragStarted?.Invoke(e);

    internal void Drag(PointerEvent e) => Dragged?.Invoke(e);

    internal void EndDrag(PointerEvent e) => DragEnded?.Invoke(e);

    internal void Scroll(Vector2 way) => Scrolled?.Invoke(way);

    bool IsAlongAxis(Vector2 way) => DragAxis switch
    {
        DragAxis.Horizontal => Math.Abs(way.X) > Math.Abs(way.Y),
        DragAxis.Vertical => Math.Abs(way.Y) > Math.Abs(way.X),
        _ => true,
    };
}
