/*
 * Fills in the second line and the display time, then passes the same settings and callback on to
 * the base class.
 */
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Blocks.Popups;

/// <summary>A floating message of two lines.</summary>
public sealed class DoublePopupScreenItemView : BasePopupView
{
    public required Label MessageText2 { get; init; }

    public override void Initialize(PopupSettings data, Action? onAnimationComplete)
    {
        var settings = (DoublePopupScreenSettings)data;
        MessageText2.Text = settings.Message2;
        MessageText2.Node.Active = settings.Message2 != "";
        // Without a time the present one stays; a given one also holds for later messages.
        if (settings.ShowTime is { } time) ((PopUpAnimationView)PopupAnimation).ShowTime = time;
        base.Initialize(data, onAnimationComplete);
    }
}
