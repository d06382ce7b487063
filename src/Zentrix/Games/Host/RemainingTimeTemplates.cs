/*
 * Builds the two kinds of messages about the time left: a large pale number in the centre and a
 * gold banner near the top. Each gets a PopupScreenView on an empty node that fills the screen,
 * with a function that builds the look of a message. Message completes that look with its
 * animation and the label that receives the text.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The messages about the time left. They float over the game and leave presses to it.</summary>
public static class RemainingTimeTemplates
{
    /// <summary>The last seconds: large, but pale enough to play on.</summary>
    public static PopupScreenView Countdown() => MessagePlace(() =>
    {
        var number = Line("", Styles.Display.In(Palette.White.WithAlpha(0.45f)).Centered() with { Size = 440 });
        // The numbers change every second, so the show time plus both scale durations should stay
        // below that.
        return Message(number.Size(800, 520).At(Anchor.Center), number, 0.4f);
    });

    public static PopupScreenView Notification() => MessagePlace(() =>
    {
        var text = Line("", Styles.Heading.In(Palette.OnGold));
        // Moved down by the height of the game info, so that the banner doesn't cover it.
        var banner = Row(Icon("clock", 56, Palette.OnGold), text).Gap(Room.Small).Pad((Room.Large, 0)).FitWidth().Height(112)
            .On(Surfaces.Gold with { Radius = Corners.Full }).At(Anchor.Top, 0, -GameInfoScreenTemplate.Height);
        return Message(banner, text, 1.5f);
    });

    static PopupScreenView MessagePlace(Template<BasePopupView> message)
    {
        // The same node carries the view and serves as the root for its popups.
        var place = Stack().Fill().Named("RemainingTime");
        return place.Add(new PopupScreenView { PopupViewsRoot = place, PopupViewTemplate = message });
    }

    static BasePopupView Message(IHasNode look, Label text, float showTime)
    {
        // The look scales up to full size with a slight overshoot, stays for the show time and
        // shrinks to nothing. The animation sits on the node that it scales.
        var animation = look.Node.Add(new DoublePopupAnimationView
        {
            AnimationTargetTransform = look.Node,
            Scale1Value = 1,
            Scale1Duration = Pace.Normal,
            Scale1Ease = Ease.OutBack,
            ShowTime = showTime,
            Scale2Value = 0,
            Scale2Duration = Pace.Quick,
            Scale2Ease = Ease.InQuad,
        });
        return look.Node.Add(new BasePopupView { MessageText = text, PopupAnimation = animation });
    }
}
