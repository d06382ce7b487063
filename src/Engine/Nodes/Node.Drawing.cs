using Velkor.Engine.Drawing;

namespace Velkor.Engine.Nodes;

/// <summary>Drawing: the node's graphics, and what the renderer caches for it.</summary>
public sealed partial class Node
{
    int _sortingOrder;
    int _layer;
    bool _sortsAll;
    bool _leavesMask;
    List<Node>? _drawOrder;

    /// <summary>
    /// Nodes with a higher value are drawn after their siblings, or after all other descendants of an ancestor with <see cref="SortsAll"/>.
    /// Equal values keep the order of the tree.
    /// </summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            if (_sortingOrder == value) return;
            _sortingOrder = value;
            if (_parent is null) return;
            _parent._drawOrder = null;
            _parent.Redraw();
        }
    }

    /// <summary>
    /// Compares the <see cref="SortingOrder"/> of all descendants, not only of siblings. Nodes inside a mask are sorted within that mask.
    /// </summary>
    public bool SortsAll
    {
        get => _sortsAll;
        set
        {
            if (_sortsAll == value) return;
            _sortsAll = value;
            RedrawAll();
        }
    }

    /// <summary>Isn't clipped by the nearest mask, and is drawn on top of it.</summary>
    public bool LeavesMask
    {
        get => _leavesMask;
        set
        {
            if (_leavesMask == value) return;
            _leavesMask = value;
            RedrawAll();
            _parent?.Redraw();
        }
    }

    /// <summary>Any value but 0 draws the node after the scenes, lower layers first, wherever it is in the tree.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value) return;
            _parent?.Redraw();
            if (_layer == 0 || value == 0) RedrawAll();
            _layer = value;
            Layers.Remove(this);
            if (value != 0) Layers.Add(this);
        }
    }

    /// <summary>In drawing order.</summary>
    internal Graphic[] Graphics { get; set; } = [];

    internal FadeGroup? Fade { get; set; }

    internal Mask? Mask { get; set; }

    internal Recording? Recording { get; set; }

    /// <summary>True if something in this subtree has changed since it was last drawn.</summary>
    internal bool HasChanged { get; set; } = true;

    internal int UnchangedFrames { get; set; }

    /// <summary>The number of draw calls of this subtree when it was last drawn.</summary>
    internal int DrawCalls { get; set; }

    /// <summary>True if something in this subtree blends with its background, so it can't be cached.</summary>
    internal bool MixesColors { get; set; }

    internal List<Node> DrawOrder => _drawOrder ??= SortChildren();

    /// <summary>Marks the node as changed, so that the renderer draws it again.</summary>
    public void Redraw()
    {
        for (var node = this; node is { HasChanged: false }; node = node._parent)
        {
            node.HasChanged = true;
            if (node._layer != 0) return;
        }
    }

    /// <summary>Marks the node and all its descendants as changed.</summary>
    internal void RedrawAll()
    {
        Redraw();
        foreach (var child in _children) child.RedrawAll();
    }

    /// <summary>
    /// Marks the hidden node as changed until it is drawn again. <see cref="Redraw"/> stops at such a node, so changes below it request no
    /// frames.
    /// </summary>
    internal void SuppressFrameRequests() => HasChanged = true;

    internal void DropRecording()
    {
        Recording?.Dispose();
        Recording = null;
    }

    List<Node> SortChildren() =>
        _children.Exists(child => child._sortingOrder != 0)
            ? [.. _children.OrderBy(child => child._sortingOrder)]
            : _children;
}
