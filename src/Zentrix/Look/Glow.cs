using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Lets its node grow brighter and fainter for as long as it shows.</summary>
public sealed class Glow : Component
{
    const double Seconds = 1.6;
    const float Faintest = 0.35f;

    readonly FadeGroup _fade = new();

    protected override void OnCreated() => Node.Add(_fade);

    protected override void OnEnabled() => _fade.FadeTo(1, Seconds).From(Faintest).Ease(Ease.InOutSine).BackAndForth().Unscaled();

    protected override void OnDisabled() => App.Tweens.Kill(_fade);
}
