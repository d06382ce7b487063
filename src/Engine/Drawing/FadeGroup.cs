using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Fades its node and all descendants as one image, and can switch off their pointer input.</summary>
public sealed class FadeGroup : Component
{
    const float DisabledAlpha = 0.45f;

    float _alpha = 1;

    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = value;
            // The node's own recording stays valid: the alpha is applied when the parent draws it.
            if (!IsAlive) return;
            if (Node.Layer != 0 || Node.Parent is null) Node.Redraw();
            else Node.Parent.Redraw();
        }
    }

    /// <summary>When false, presses pass through to the nodes behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>When false, presses have no effect, but don't reach the nodes behind either.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>
    /// Uses the blend mode "luminosity", which keeps the hue of the background: a semi-transparent gold button would look brown on violet.
    /// </summary>
    internal bool IsColorless { get; private set; }

    /// <summary>Makes the node look enabled or disabled. Adds a FadeGroup when it is first needed.</summary>
    internal static void SetEnabledLook(Node node, bool isUsable)
    {
        if (node.Fade is null && isUsable) return;
        var fade = node.Fade ?? node.Add(new FadeGroup());
        fade.IsColorless = !isUsable;
        fade.Alpha = isUsable ? 1 : DisabledAlpha;
        // Also invalidates the ancestors: whether their recordings may be cached depends on IsColorless.
        node.Redraw();
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Fade = OnlyOne(node.Fade);
    }
}
