using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Turns its node slowly for as long as it shows.</summary>
public sealed class Spinwheel : Component
{
    const double Seconds = 50;

    protected override void OnEnabled() => Node.RotateBy(360, Seconds).Ease(Ease.Linear).Repeat().Unscaled();

    protected override void OnDisabled() => App.Tweens.Kill(Node);
}
