using Velkor.Engine.Widgets;

namespace Velkor.Extras.Popups;

/// <summary>A floating message with a second label as its shadow.</summary>
public sealed class PopupWithShadowView : BasePopupView
{
    public required Label ShadowMessageText { get; init; }

    public override void Initialize(PopupSettings data, Action? onAnimationComplete)
    {
        ShadowMessageText.Text = data.Message;
        base.Initialize(data, onAnimationComplete);
    }
}
