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

    /// <summary>Takes the colour of what lies below: a pale gold key would be brown on violet.</summary>
    internal bool IsColorless { get; private set; }

    /// <summary>Shows so much of something that is off, or all of what is on.</summary>
    internal static void Dim(Node node, float alpha)
    {
        if (node.Fade is null && alpha >= 1) return;
        var fade = node.Fade ?? node.Add(new FadeGroup());
        (fade.IsColorless, fade.Alpha) = (alpha < 1, alpha);
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Fade = OnlyOne(node.Fade);
    }
}
