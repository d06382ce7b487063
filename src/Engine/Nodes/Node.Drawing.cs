using Velkor.Engine.Drawing;

namespace Velkor.Engine.Nodes;

/// <summary>What the node shows, and what the renderer remembers of it.</summary>
public sealed partial class Node
{
    int _sortingOrder;
    int _layer;
    bool _sortsAll;
    bool _leavesMask;
    List<Node>? _drawOrder;

    /// <summary>
    /// Higher ones are drawn later than their siblings, or than all others below a node that <see cref="SortsAll"/>; equal
    /// ones in the order of the tree.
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
    /// Compares the <see cref="SortingOrder"/> of all nodes below, whatever cells of a field they stand in. What a mask
    /// cuts off stays behind it, and is compared there.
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

    /// <summary>Is seen whole, above all that the nearest mask shows.</summary>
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

    /// <summary>Anything but 0 lifts the node out of its place and draws it after the scenes, low layers first.</summary>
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

    /// <summary>In order of drawing.</summary>
    internal Graphic[] Graphics { get; set; } = [];

    internal FadeGroup? Fade { get; set; }

    internal Mask? Mask { get; set; }

    internal Recording? Recording { get; set; }

    /// <summary>Something on the node or below it looks different than in the last frame.</summary>
    internal bool HasChanged { get; set; } = true;

    internal int QuietFrames { get; set; }

    /// <summary>How many drawings the node and those below it took last time.</summary>
    internal int Drawings { get; set; }

    /// <summary>Something on the node or below it looks different on another background.</summary>
    internal bool MixesColors { get; set; }

    internal List<Node> DrawOrder => _drawOrder ??= SortChildren();

    /// <summary>Tells the renderer that the node looks different now.</summary>
    public void Redraw()
    {
        for (var node = this; node is { HasChanged: false }; node = node._parent)
        {
            node.HasChanged = true;
            if (node._layer != 0) return;
        }
    }

    /// <summary>The same for all nodes below.</summary>
    internal void RedrawAll()
    {
        Redraw();
        foreach (var child in _children) child.RedrawAll();
    }

    /// <summary>Nothing that changes on the node or below it asks for a new frame: it counts as changed until it is drawn again.</summary>
    internal void AskForNoFrames() => HasChanged = true;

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
