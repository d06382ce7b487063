using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look;

/// <summary>Moves its node slowly up and down while it is visible.</summary>
public sealed class Levitation : Component
{
    const double Seconds = 1.8;
    const float Range = 36;

    float _middle;

    protected override void OnCreated() => _middle = Node.AnchoredPosition.Y;

    protected override void OnEnabled() =>
        Node.MoveYTo(_middle + Range / 2, Seconds).From(_middle - Range / 2).Ease(Ease.InOutSine).BackAndForth().Unscaled();

    protected override void OnDisabled() => App.Tweens.Kill(Node);
}
