using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Fades its node in, after an optional delay. A delayed node ignores presses until it is visible.</summary>
public sealed class FadeIn(double delay = 0) : Component
{
    readonly FadeGroup _fade = new() { Alpha = 0, Interactable = delay == 0 };

    protected override void OnCreated() => Node.Add(_fade);

    protected override void OnEnabled() => _fade.FadeTo(1, Pace.Normal).Delay(delay).Unscaled().OnComplete(() => _fade.Interactable = true);
}
