using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Slides a screen in from slightly below whenever it appears.</summary>
public sealed class RiseIn : Component
{
    readonly FadeGroup _fade = new();

    protected override void OnCreated() => Node.Add(_fade);

    // The node is partly visible from the first frame on, because the previous screen is already gone.
    protected override void OnEnabled()
    {
        Node.MoveYTo(0, Pace.Slow).From(-90).Ease(Ease.OutCubic).Unscaled();
        _fade.FadeTo(1, Pace.Normal).From(0.4f).Unscaled();
    }
}
