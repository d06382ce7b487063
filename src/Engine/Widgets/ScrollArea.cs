using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>Scrolls content that is larger than its node, by dragging or with the wheel.</summary>
public sealed class ScrollArea : Component
{
    // In units per second. A press on content that scrolls faster only stops it.
    const float CatchSpeed = 60;

    // Content that continues beyond an edge fades out over this length.
    const float FadeLength = 56;

    // Space for shadows at the edges of an axis that doesn't scroll.
    const float ShadowRoom = 64;

    readonly ScrollPhysics _horizontal = new();
    readonly ScrollPhysics _vertical = new();
    readonly PointerArea _area = new();

    public required Node Content { get; init; }

    public DragAxis Axis { get; init; } = DragAxis.Vertical;

    /// <summary>Insets covered by other elements; the content fades out toward them.</summary>
    public Edges Covered
    {
        get => Node.Mask!.Covered;
        set => Node.Mask!.Covered = value;
    }

    /// <summary>The scroll offset from the upper left corner, x to the right and y down.</summary>
    public Vector2 Offset
    {
        get => new(_horizontal.Position, _vertical.Position);
        set
        {
            Measure();
            _horizontal.Jump(Math.Clamp(value.X, 0, _horizontal.MaxPosition));
            _vertical.Jump(Math.Clamp(value.Y, 0, _vertical.MaxPosition));
            Show();
        }
    }

    /// <summary>The scroll position from (0, 0), the lower left end of the content, to (1, 1), the upper right end.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Measure();
            return new(Part(_horizontal), 1 - Part(_vertical));
        }
        set
        {
            Measure();
            Offset = new(value.X * _horizontal.MaxPosition, (1 - value.Y) * _vertical.MaxPosition);
        }
    }

    public bool ScrollsHorizontally => Axis != DragAxis.Vertical;

    public bool ScrollsVertically => Axis != DragAxis.Horizontal;

    /// <summary>Scrolls only as far as needed to show the whole item.</summary>
    public void BringIntoView(Node item, float margin = 0, bool smoothly = true)
    {
        Measure();
        // The position of the item in the content, measured from the upper left corner.
        var (view, rect) = (Node.ScreenRect, item.ScreenRect);
        var scale = view.Size / Node.Size;
        var left = (rect.Left - view.Left) / scale.X + _horizontal.Position;
        var top = (view.Top - rect.Top) / scale.Y + _vertical.Position;
        var target = new Vector2(
            Nearest(_horizontal, left - margin, left + rect.Width / scale.X + margin),
            Nearest(_vertical, top - margin, top + rect.Height / scale.Y + margin));
        if (smoothly) ScrollTo(target);
        else Offset = target;
    }

    /// <summary>Moves smoothly to an <see cref="Offset"/>.</summary>
    public void ScrollTo(Vector2 offset)
    {
        Measure();
        _horizontal.GoTo(offset.X);
        _vertical.GoTo(offset.Y);
    }

    /// <summary>Keeps the visible content in place when content above it is added or removed.</summary>
    internal void ShiftDown(float distance)
    {
        Measure();
        _vertical.Shift(distance);
        Show();
    }

    protected override void OnCreated()
    {
        PlaceContent();
        if (Node.Mask is null) Node.Add(new Mask { Margin = new(ScrollsHorizontally ? 0 : ShadowRoom, ScrollsVertically ? 0 : ShadowRoom) });
        _area.DragAxis = Axis;
        _area.DragStarted += e => Hold(Node.ScreenToLocal(e.Position));
        _area.Dragged += e => Drag(Node.ScreenToLocal(e.Position));
        _area.DragEnded += _ => Release();
        _area.Scrolled += OnWheel;
        Node.Add(_area);
    }

    protected override void OnUpdate()
    {
        var pointer = App.Pointer;
        // A press on a popup above doesn't stop the content below.
        if (pointer.WasPressed && _area.CoversChildren && _area.GotFirstPress) Stop();
        if (!pointer.IsDown) _area.CoversChildren = Math.Max(Math.Abs(_horizontal.Speed), Math.Abs(_vertical.Speed)) >= CatchSpeed;

        Measure();
        FadeEnds();
        if (!_horizontal.IsMoving && !_vertical.IsMoving) return;
        _horizontal.Advance(App.Clock.UnscaledDeltaTime);
        _vertical.Advance(App.Clock.UnscaledDeltaTime);
        Show();
    }

    protected override void OnEnabled() => _area.Enabled = true;

    protected override void OnDisabled()
    {
        _area.Enabled = false;
        Release();
    }

    static float Part(ScrollPhysics axis) => axis.MaxPosition > 0 ? axis.Position / axis.MaxPosition : 0;

    static float Nearest(ScrollPhysics axis, float start, float end) =>
        Math.Clamp(axis.Position, Math.Min(start, end - axis.ViewportSize), Math.Max(start, end - axis.ViewportSize));

    void Hold(Vector2 point)
    {
        Measure();
        if (ScrollsHorizontally) _horizontal.Hold(point.X);
        if (ScrollsVertically) _vertical.Hold(-point.Y);
    }

    void Drag(Vector2 point)
    {
        if (ScrollsHorizontally) _horizontal.Drag(point.X);
        if (ScrollsVertically) _vertical.Drag(-point.Y);
    }

    void Release()
    {
        _horizontal.Release();
        _vertical.Release();
    }

    void Stop()
    {
        _horizontal.Stop();
        _vertical.Stop();
        // This press only stopped the content, so it isn't the first one of a double click.
        App.Pointer.EndDoubleClick();
    }

    void OnWheel(Vector2 distance)
    {
        Measure();
        if (ScrollsHorizontally) _horizontal.ScrollBy(distance.X);
        if (ScrollsVertically) _vertical.ScrollBy(-distance.Y);
    }

    void Measure()
    {
        var (viewport, content) = (Node.Size, Content.Size * Content.Scale);
        (_horizontal.ViewportSize, _horizontal.MaxPosition) = (viewport.X, ScrollsHorizontally ? Math.Max(0, content.X - viewport.X) : 0);
        (_vertical.ViewportSize, _vertical.MaxPosition) = (viewport.Y, ScrollsVertically ? Math.Max(0, content.Y - viewport.Y) : 0);
    }

    void Show()
    {
        // Whole pixels keep the content sharp while it moves.
        var scale = App.Screen.PixelScale;
        Content.AnchoredPosition = new(-MathF.Round(_horizontal.Position * scale) / scale, MathF.Round(_vertical.Position * scale) / scale);
    }

    void FadeEnds()
    {
        Node.Mask!.Fade = new(Fade(_horizontal.Position), Fade(_vertical.Position), Fade(_horizontal.MaxPosition - _horizontal.Position), Fade(_vertical.MaxPosition - _vertical.Position));

        static float Fade(float beyond) => Math.Clamp(beyond, 0, FadeLength);
    }

    /// <summary>Anchors the content at the upper left corner, and makes it fill the area on the axis that doesn't scroll.</summary>
    void PlaceContent()
    {
        Content.Pivot = new(0, 1);
        Content.AnchorMin = new(0, ScrollsVertically ? 1 : 0);
        Content.AnchorMax = new(ScrollsHorizontally ? 0 : 1, 1);
        Content.SizeDelta = new(ScrollsHorizontally ? Content.SizeDelta.X : 0, ScrollsVertically ? Content.SizeDelta.Y : 0);
        if (Content.Group is not { } group) return;
        group.FitsWidth |= ScrollsHorizontally;
        group.FitsHeight |= ScrollsVertically;
    }
}
