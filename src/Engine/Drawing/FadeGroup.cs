using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Fades its node with all below it as one picture, and switches their pointer input.</summary>
public sealed class FadeGroup : Component
{
    const float PaleAlpha = 0.45f;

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

    /// <summary>Shows something pale while it can't be used. Its node gets a group when it first needs one.</summary>
    internal static void ShowUsable(Node node, bool isUsable)
    {
        if (node.Fade is null && isUsable) return;
        var fade = node.Fade ?? node.Add(new FadeGroup());
        fade.IsColorless = !isUsable;
        fade.Alpha = isUsable ? 1 : PaleAlpha;
        // Or what lies around would be drawn as if it still had a colour of its own.
        node.Redraw();
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Fade = OnlyOne(node.Fade);
    }
}
