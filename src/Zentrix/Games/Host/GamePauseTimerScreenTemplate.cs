/*
 * Builds the countdown screen, a ring around a centred number on a translucent background, and
 * hands both to the GamePauseTimerScreenView that animates them; the number stays empty until a
 * countdown starts.
 */
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Host;

public static class GamePauseTimerScreenTemplate
{
    /// <summary>The field can be seen below, but not touched yet.</summary>
    public static GamePauseTimerScreenView Build()
    {
        var seconds = Line("", Styles.Display.Centered() with { Size = 220 }).Size(300, 260).At(Anchor.Center);
        var ring = Image(Pictures.Find("Brand/spinner")).Size(440, 440).At(Anchor.Center);
        return Stack(ring, seconds).Fill().On(Palette.Deep.WithAlpha(0.55f)).Covers().Named("ResumeCountdown").Add(new GamePauseTimerScreenView
        {
            TimerSeconds = seconds,
            LoadingImage = ring,
        });
    }
}
