using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Layout;

/// <summary>Lays out the active children of its node.</summary>
public abstract class LayoutGroup : Component, IMeasurable
{
    bool _isDirty = true;
    bool _isArranging;

    public Edges Padding
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>The space between neighboring children.</summary>
    public float Gap
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>Makes the node as wide as its content; for nodes that no other group places.</summary>
    public bool FitsWidth
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>Makes the node as high as its content; for nodes that no other group places.</summary>
    public bool FitsHeight
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    public Vector2 Measure(float width) => MeasureChildren(width - Padding.Width) + Padding.Size;

    protected abstract Vector2 MeasureChildren(float width);

    protected abstract void PlaceChildren(Vector2 room);

    /// <summary>The children that the group places, in order.</summary>
    protected ChildEnumerator Placed => new(Node.ChildList);

    protected void Invalidate()
    {
        if (IsAlive) Node.InvalidateLayout();
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Group = OnlyOne(node.Group);
        node.InvalidateLayout();
    }

    internal void MarkDirty() => _isDirty = true;

    internal void SizeChanged()
    {
        if (_isArranging) return;
        _isDirty = true;
        LayoutQueue.Add(this);
    }

    internal void Arrange()
    {
        if (!_isDirty || !IsAlive) return;
        _isDirty = false;
        _isArranging = true;
        try
        {
            FitNode();
            PlaceChildren(Node.Size - Padding.Size);
        }
        finally
        {
            _isArranging = false;
        }
        foreach (var child in Node.ChildList) child.Group?.Arrange();
    }

    void FitNode()
    {
        if (!FitsWidth && !FitsHeight) return;
        var size = Node.Size;
        var preferred = Measure(FitsWidth ? Node.PreferredWidth ?? float.PositiveInfinity : size.X);
        Node.Size = new(FitsWidth ? preferred.X : size.X, FitsHeight ? preferred.Y : size.Y);
    }

    /// <summary>Enumerates the children that the group places, without allocating.</summary>
    protected ref struct ChildEnumerator(List<Node> children)
    {
        int _next;

        public Node Current { get; private set; } = null!;

        public readonly ChildEnumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_next < children.Count)
            {
                Current = children[_next++];
                if (Current.Active && !Current.SkipsLayout) return true;
            }

            return false;
        }
    }
}
