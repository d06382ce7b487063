/*
 * Initialize sets the text, starts the animation and shows the node; destroying the view stops the
 * animation.
 */
using Velkor.Engine.Widgets;
using Velkor.Extras.Ui;

namespace Velkor.Extras.Popups;

/// <summary>A floating message.</summary>
public class BasePopupView : BaseViewBehaviour
{
    public required Label MessageText { get; init; }

    public required BasePopupAnimation PopupAnimation { get; init; }

    /// <summary>
    /// Overrides must call this method, because it starts the animation that receives
    /// onAnimationComplete.
    /// </summary>
    public virtual void Initialize(PopupSettings data, Action? onAnimationComplete)
    {
        MessageText.Text = data.Message;
        PopupAnimation.Run(data.IsOverridePosition, data.ScreenPosition, onAnimationComplete);
        Node.Active = true;
    }

    protected override void OnDestroyed()
    {
        PopupAnimation.Kill();
        base.OnDestroyed();
    }
}
