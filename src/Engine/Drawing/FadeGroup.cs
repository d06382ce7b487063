using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Fades its node with all below it as one picture, and switches their pointer input.</summary>
public sealed class FadeGroup : Component
{
    float _alpha = 1;

    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = value;
            // The picture of the node itself stays good: only the way it is laid onto the rest changes.
            if (!IsAlive) return;
            if (Node.Layer != 0 || Node.Parent is null) Node.Redraw();
            else Node.Parent.Redraw();
        }
    }

    /// <summary>When off, presses go through to what lies below.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>When off, presses are swallowed without effect.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Shows so much of a node, with a group of its own if it needs one.</summary>
    internal static void Dim(Node node, float alpha)
    {
        if (node.Fade is { } fade) fade.Alpha = alpha;
        else if (alpha < 1) node.Add(new FadeGroup { Alpha = alpha });
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Fade = OnlyOne(node.Fade);
    }
}
