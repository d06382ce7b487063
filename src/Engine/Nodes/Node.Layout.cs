using System.Numerics;
using Velkor.Engine.Layout;

namespace Velkor.Engine.Nodes;

/// <summary>The settings for the <see cref="LayoutGroup"/> that places the node.</summary>
public sealed partial class Node
{
    float? _preferredWidth;
    float? _preferredHeight;
    float _grow;
    bool _skipsLayout;
    Align? _alignSelf;
    Vector2 _measured;
    float _measuredFor = float.NaN;

    /// <summary>Null takes the width of the content.</summary>
    public float? PreferredWidth
    {
        get => _preferredWidth;
        set => SetLayout(ref _preferredWidth, value);
    }

    /// <summary>Null takes the height of the content.</summary>
    public float? PreferredHeight
    {
        get => _preferredHeight;
        set => SetLayout(ref _preferredHeight, value);
    }

    /// <summary>The node's share of the free space in a row or column; 0 keeps the size of the content.</summary>
    public float Grow
    {
        get => _grow;
        set => SetLayout(ref _grow, value);
    }

    /// <summary>Excludes the node from its parent's layout.</summary>
    public bool SkipsLayout
    {
        get => _skipsLayout;
        set => SetLayout(ref _skipsLayout, value);
    }

    /// <summary>Overrides the line's <see cref="Line.Across"/> for this node.</summary>
    public Align? AlignSelf
    {
        get => _alignSelf;
        set => SetLayout(ref _alignSelf, value);
    }

    internal LayoutGroup? Group { get; set; }

    internal bool HasOwnWidth => _preferredWidth is not null || Content is not null;

    internal bool HasOwnHeight => _preferredHeight is not null || Content is not null;

    IMeasurable? Content => Group ?? Get<IMeasurable>();

    /// <summary>Call this when the size of the content has changed; the layout runs before the next frame is drawn.</summary>
    public void InvalidateLayout()
    {
        var node = this;
        node._measuredFor = float.NaN;
        node.Group?.MarkDirty();
        while (node._parent?.Group is { } group && !node._skipsLayout)
        {
            node = node._parent;
            node._measuredFor = float.NaN;
            group.MarkDirty();
        }

        if (node.Group is not null) LayoutQueue.Add(node.Group);
    }

    /// <summary>Runs the pending layout now instead of before the next frame is drawn.</summary>
    public static void LayoutNow() => LayoutQueue.Run();

    internal Vector2 Measure(float width)
    {
        if (_measuredFor == width) return _measured;
        var content = _preferredWidth is null || _preferredHeight is null ? MeasureContent(_preferredWidth ?? width) : default;
        _measured = new(_preferredWidth ?? content.X, _preferredHeight ?? content.Y);
        _measuredFor = width;
        return _measured;
    }

    /// <summary>Sets position and size relative to the parent's upper left corner, y down.</summary>
    internal void PlaceFromTop(Vector2 corner, Vector2 size)
    {
        AnchorMin = AnchorMax = new(0, 1);
        SizeDelta = size;
        AnchoredPosition = new(corner.X + size.X * _pivot.X, -corner.Y - size.Y * (1 - _pivot.Y));
    }

    Vector2 MeasureContent(float width) => Content?.Measure(width) ?? default;

    void SetLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        InvalidateLayout();
        _parent?.InvalidateLayout();
    }
}
