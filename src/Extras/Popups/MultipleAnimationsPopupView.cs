using Velkor.Extras.Ui;

namespace Velkor.Extras.Popups;

/// <summary>A floating message that starts additional animations when it appears.</summary>
public sealed class MultipleAnimationsPopupView : BasePopupView
{
    public required IReadOnlyList<ICustomAnimation> AdditionalAnimations { get; init; }

    public override void Initialize(PopupSettings data, Action? onAnimationComplete)
    {
        base.Initialize(data, onAnimationComplete);
        foreach (var animation in AdditionalAnimations) animation.Play();
    }
}
