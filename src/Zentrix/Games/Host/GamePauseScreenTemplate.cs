/*
 * Builds the node tree of the pause screen and hands its label, switches and buttons to a
 * GamePauseScreenView. Nothing reacts to presses yet: the view's SetCtx connects the controls to
 * the game's state.
 */
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Host;

static class GamePauseScreenTemplate
{
    /// <summary>Hides the field entirely: a pause isn't for planning the next move.</summary>
    public static GamePauseScreenView Build()
    {
        // Empty until the view binds it to the localized message and the number of pauses left.
        var pausesLeft = Words("", Styles.Body.Centered().In(Palette.Soft));
        var (sound, haptics) = (Switch(), Switch());
        var howToPlay = SideButton("GamePause.HowToPlay", "help");
        var resume = MainButton("Universal.Continue", "play");
        var exit = TextButton("GamePause.Exit");
        var close = IconButton("close").At(Anchor.TopRight, -Room.Side, -98);

        var card = Card(
            Term("GamePause.Title", Styles.Title.Centered()), pausesLeft,
            Setting("sound-on", "GamePause.Sound", sound), Setting("haptics", "GamePause.Haptics", haptics),
            howToPlay, resume, exit);
        // The picture fills the screen and so hides the field. The card's width is the screen's
        // less a margin on both sides, while its height, given as 0, is left to FitHeight.
        var screen = Stack(Image(Pictures.Find("Brand/night")).Fill(), card.FitHeight().Size(Screen.Size.X - 2 * Room.Side, 0).At(Anchor.Center).With(new PopIn()), close)
            .Fill().Covers().Named("Pause").OnLayer(ScreenLayer.GamePause);
        return screen.Add(new GamePauseScreenView
        {
            FreePausesLeftMessage = pausesLeft,
            SoundToggleWidget = sound,
            HapticsToggleWidget = haptics,
            HowToPlayButton = howToPlay,
            ContinueButton = resume,
            ExitButton = exit,
            CloseButton = close,
        });
    }

    /// <summary>
    /// The growing label takes the free width, which pushes the control to the end of the row.
    /// </summary>
    static Node Setting(string icon, string term, IHasNode control) =>
        Row(Icon(icon, 56, Palette.Soft), Term(term, Styles.Strong).Grow(), control.Node).Gap(Room.Medium).Pad((Room.Medium, Room.Small)).On(Surfaces.Well);
}
