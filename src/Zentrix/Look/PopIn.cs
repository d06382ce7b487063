using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Scales its node in with a slight overshoot whenever it appears.</summary>
public sealed class PopIn : Component
{
    readonly FadeGroup _fade = new();

    protected override void OnCreated() => Node.Add(_fade);

    // The node is partly visible from the first frame on, because the previous screen is already gone.
    protected override void OnEnabled()
    {
        Node.ScaleTo(1, Pace.Slow).From(0.86f).Ease(Ease.OutBack).Unscaled();
        _fade.FadeTo(1, Pace.Quick).From(0.4f).Unscaled();
    }
}
