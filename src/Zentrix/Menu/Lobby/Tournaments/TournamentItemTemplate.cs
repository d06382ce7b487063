/*
 * Builds the card for one tournament entry and hands its parts to a TournamentItemWidget. The play
 * button has two contents stacked in one place, a timer and a fee, and the widget's switcher shows
 * one of them. Its colours aren't fixed here: the widget calls Dress with the entry's theme, and
 * LookOf turns that into a surface and a text colour.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu.Lobby.Tournaments;

static class TournamentItemTemplate
{
    public static TournamentItemWidget Build()
    {
        var picture = Image(null).Size(148, 148);
        var (title, players) = (Line("", Styles.Heading), Line("", Styles.Small));
        var info = IconButton("info", 88);
        var prize = Line("", Styles.Title with { TabularDigits = true });
        var (fee, timer) = (Line("", Styles.Button.Centered()), Line("", Styles.Button.Centered() with { TabularDigits = true }));
        fee.MinSize = 24;
        // Kept in a variable so that Dress can replace its style later; gold is the look until
        // then.
        var playSurface = new Panel { Style = Surfaces.Gold };
        // The order must follow the numeric values of TimerState, because the widget casts that
        // state to an index: the timer belongs to TimerRunning, the fee to NoTimer.
        Node[] states = [Key(Icon("clock", 44), timer), Key(Icon("play", 44), fee)];
        var playLook = Stack(states).Size(380, 120);
        playLook.Add(playSurface);
        var play = Press(playLook);

        var (lockObject, unlockInfo) = BuildLock();
        return Row(picture, Column(
                Row(Column(title, players).Gap(4).Grow(), info).Gap(Room.Medium),
                Row(prize.Grow(), play).Gap(Room.Small)).Gap(Room.Small).Grow(), lockObject)
            .Gap(Room.Medium).Pad((Room.Medium, Room.Medium)).On(Surfaces.Card).Named("Tournament")
            .Add(new TournamentItemWidget
            {
                PrizePicture = picture,
                TournamentTitleLabel = title,
                PlayersInfoLabel = players,
                PrizePoolLabel = prize,
                EntryFeeLabel = fee,
                TimerLabel = timer,
                TimerStateSwitcher = playLook.Add(new StatesSwitcher { StatesList = states }),
                PlayButton = play,
                InfoButton = info,
                LockObject = lockObject,
                UnlockInfoLabel = unlockInfo,
                Dress = theme =>
                {
                    (playSurface.Style, var text) = LookOf(theme);
                    // Colours the icon and label of both states, including the hidden one, so the
                    // button keeps its look when the timer ends. Each child of a state must
                    // therefore carry a Graphic, or this fails on null.
                    foreach (var part in states.SelectMany(state => state.Children)) part.Get<Graphic>()!.Color = text;
                },
            });
    }

    static Node Key(Image icon, Label label) =>
        Row(icon, label).Gap(Room.Small).Along(Align.Center).Fill(new(Room.Medium, 0, Room.Medium, 12));

    /// <summary>
    /// The cover starts hidden, and the widget shows it while the player's level locks the entry.
    /// The label is returned separately because its text is set by the widget.
    /// </summary>
    static (Node, Label) BuildLock()
    {
        var info = Words("", Styles.Strong);
        var cover = Row(Icon("lock", 64), info).Gap(Room.Medium).Along(Align.Center).Fill()
            .On(new PanelStyle { Fill = Palette.Deep.WithAlpha(0.86f), Radius = Round.Card }).Covers().Hidden();
        return (cover.Named("Lock"), info);
    }

    /// <summary>
    /// Pairs each surface with a text colour: BlueTheme gives teal with white, and a theme without
    /// a case of its own gives gold with OnGold.
    /// </summary>
    static (PanelStyle Key, Color Text) LookOf(TournamentTheme theme) => theme switch
    {
        TournamentTheme.GreenTheme => (Surfaces.Green, Palette.White),
        TournamentTheme.BlueTheme => (Surfaces.Teal, Palette.White),
        TournamentTheme.GreenBlueTheme => (Surfaces.Violet, Palette.White),
        _ => (Surfaces.Gold, Palette.OnGold),
    };
}
