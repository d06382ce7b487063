using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Input;

/// <summary>A single finger or mouse button, whose input is turned into the events of <see cref="PointerArea"/>s.</summary>
public sealed class Pointer
{
    /// <summary>How far one step of the mouse wheel scrolls, in screen units: about three rows of a list, as in other programs.</summary>
    public const float WheelStep = 400;

    const float DragThreshold = 16;
    const double DoubleClickTime = 0.3;

    /// <summary>
    /// Replaces <see cref="DoubleClickTime"/> if something has appeared since the first press: even a slow double click must not reach a new
    /// button. The back buttons of nested pages have the same name, so they can be clicked faster.
    /// </summary>
    const double SlowDoubleClickTime = 0.5;

    /// <summary>
    /// Steady tapping that has no effect counts as a new click after this time. It is long enough to notice that a popup has closed.
    /// </summary>
    const double SeriesTimeout = 1;

    readonly Queue<(Kind Kind, Vector2 Value)> _events = [];
    readonly List<Node> _passed = [];
    readonly List<PointerArea> _calledAreas = [];

    Node? _hit;
    Node? _pressed;
    Node? _dragged;
    Vector2 _pressedAt;
    bool _isPastThreshold;
    double _lastPressAt = double.NegativeInfinity;
    double _clickedAt;
    Vector2 _clickPosition;
    string? _clickedName;

    enum Kind
    {
        Press,
        Move,
        Release,
        Cancel,
        Wheel,
    }

    /// <summary>Raised at the end of each press, before any click event.</summary>
    internal event Action? Released;

    /// <summary>In screen units.</summary>
    public Vector2 Position { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>True if it was pressed since the last frame.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>True if it was released since the last frame.</summary>
    public bool WasReleased { get; private set; }

    /// <summary>The number of clicks that have begun so far. A quick series at one place, such as a double click, counts as one.</summary>
    internal int Clicks { get; private set; }

    /// <summary>Whether the last press continues a double or triple click.</summary>
    public bool IsDoubleClick { get; private set; }

    public void Press(Vector2 position) => _events.Enqueue((Kind.Press, position));

    public void Move(Vector2 position) => _events.Enqueue((Kind.Move, position));

    public void Release(Vector2 position) => _events.Enqueue((Kind.Release, position));

    /// <summary>Cancels the current press, for example when the window loses the focus: nothing is clicked.</summary>
    public void Cancel() => _events.Enqueue((Kind.Cancel, default));

    public void Scroll(Vector2 delta) => _events.Enqueue((Kind.Wheel, delta));

    /// <summary>Makes sure that the next press doesn't continue a double click.</summary>
    internal void EndDoubleClick() => _lastPressAt = double.NegativeInfinity;

    internal void BeginFrame()
    {
        WasPressed = WasReleased = false;
        if (_events.Count > 0) App.Clock.ResetIdleTime();
        while (_events.TryDequeue(out var next))
        {
            switch (next.Kind)
            {
                case Kind.Press when !IsDown: OnPress(next.Value); break;
                case Kind.Move: OnMove(next.Value); break;
                case Kind.Release when IsDown: OnRelease(next.Value); break;
                case Kind.Cancel when IsDown: OnRelease(Position, isCanceled: true); break;
                case Kind.Wheel: OnWheel(next.Value); break;
            }
        }
    }

    void OnPress(Vector2 position)
    {
        _hit = HitTest.Find(position, _passed);
        _passed.RemoveAll(node => !IsInteractable(node));
        _pressed = FindPressable(_hit);
        BeginClick(position);
        Position = _pressedAt = position;
        IsDown = WasPressed = true;
        _isPastThreshold = false;
        var e = CreateEvent(default);
        foreach (var node in _passed) Call(node, (area, e) => area.Press(e), e);
        Call(_pressed, (area, e) => area.Press(e), e);
    }

    /// <summary>Begins a new click, unless the press continues a double click.</summary>
    void BeginClick(Vector2 position)
    {
        var time = App.Clock.UnscaledTime;
        // If nothing has changed where the first press was, the player may be correcting a press that just missed its target.
        var isNew = _pressed?.Name != _clickedName && FindPressable(HitTest.Find(_clickPosition, []))?.Name != _clickedName;
        var maxPause = isNew ? SlowDoubleClickTime : DoubleClickTime;
        IsDoubleClick = time - _lastPressAt < maxPause && time - _clickedAt < SeriesTimeout && Vector2.Distance(position, _pressedAt) < DragThreshold;
        _lastPressAt = time;
        // Tapping while input is blocked continues the series, so that it doesn't reach what opens next.
        if (!IsDoubleClick || _pressed is null) _clickedAt = time;
        if (IsDoubleClick) return;
        Clicks++;
        _clickPosition = position;
        _clickedName = _pressed?.Name;
    }

    void OnMove(Vector2 position)
    {
        var delta = position - Position;
        Position = position;
        if (!IsDown || delta == default) return;

        var e = CreateEvent(delta);
        if (!_isPastThreshold && Vector2.Distance(position, _pressedAt) > DragThreshold) StartDrag(e);
        else if (_dragged is not null) Call(_dragged, (area, e) => area.Drag(e), e);
        foreach (var node in _passed) Call(node, (area, e) => area.Move(e), e);
        Call(_pressed, (area, e) => area.Move(e), e);
    }

    void StartDrag(PointerEvent e)
    {
        _isPastThreshold = true;
        _dragged = FindUpwards(_hit, area => area.TakesDrag(e.Travel));
        if (_dragged is null) return;
        EndDoubleClick();
        var pressed = _pressed;
        _pressed = null;
        Call(pressed, (area, e) => area.Release(e), e);
        Call(_dragged, (area, e) => area.StartDrag(e), e);
    }

    void OnRelease(Vector2 position, bool isCanceled = false)
    {
        var e = new PointerEvent(position, position - Position, _pressedAt, isCanceled);
        Position = position;
        IsDown = false;
        WasReleased = true;
        var (pressed, dragged) = (_pressed, _dragged);
        _hit = _pressed = _dragged = null;

        Guard.Run(() => Released?.Invoke());
        foreach (var node in _passed) Call(node, (area, e) => area.Release(e), e);
        Call(pressed, (area, e) => area.Release(e), e);
        Call(dragged, (area, e) => area.EndDrag(e), e);
        if (dragged is not null || isCanceled) return;

        foreach (var node in _passed) Click(node, e);
        Click(pressed, e);
    }

    void Click(Node? node, PointerEvent e)
    {
        if (node is null || !IsInteractable(node)) return;
        Call(node, TryClick, e);
    }

    void TryClick(PointerArea area, PointerEvent e)
    {
        // The first press of a double click may have closed a popup. The next ones must not click the button behind it.
        if (!area.GotFirstPress || !area.Contains(e.Position)) return;
        _clickedAt = App.Clock.UnscaledTime;
        area.Click(e);
    }

    void OnWheel(Vector2 delta)
    {
        var hit = HitTest.Find(Position, []);
        // Most mouse wheels only scroll vertically, so over a horizontal strip, down means forward.
        if (!TryScroll(hit, delta)) TryScroll(hit, new(-delta.Y, 0));
    }

    bool TryScroll(Node? hit, Vector2 delta)
    {
        var scrolled = FindUpwards(hit, area => area.TakesWheel(delta));
        Call(scrolled, (area, delta) => area.Scroll(delta), delta);
        return scrolled is not null;
    }

    PointerEvent CreateEvent(Vector2 delta) => new(Position, delta, _pressedAt);

    static Node? FindPressable(Node? hit) => FindUpwards(hit, area => area.TakesPress);

    /// <summary>The node itself or its nearest ancestor with a matching area; null if that node isn't interactable.</summary>
    static Node? FindUpwards(Node? node, Func<PointerArea, bool> matches)
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.ComponentList)
                if (component is PointerArea { IsRunning: true } area && matches(area)) return IsInteractable(node) ? node : null;
        return null;
    }

    // Doesn't check whether the node is interactable: an area that received the press must also receive the release. Handlers may destroy
    // nodes or add areas, so this iterates over a copy, which is reused to avoid allocations while dragging.
    void Call<T>(Node? node, Action<PointerArea, T> call, T argument)
    {
        if (node is not { IsActiveInScene: true }) return;
        foreach (var component in node.ComponentList)
            if (component is PointerArea { IsRunning: true } area) _calledAreas.Add(area);
        foreach (var area in _calledAreas)
            if (area.IsRunning) Guard.Run(call, area, argument);
        _calledAreas.Clear();
    }

    static bool IsInteractable(Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at.Fade is { Enabled: true, Interactable: false } || App.Scenes.IsPendingDestruction(at)) return false;
        return true;
    }
}
