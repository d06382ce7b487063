using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

static class PlayNewTournamentWidgetTemplate
{
    public static PlayNewTournamentWidgetView Build(string playTerm)
    {
        var timer = Line("", Styles.Strong with { TabularDigits = true });
        var timerRow = Row(Icon("clock", 44, Palette.Soft), Term("PlayNewTournament.NextEntry", Styles.Small), timer)
            .Gap(Room.Small).Along(Align.Center).Hidden();
        var (play, close) = (BuildPlayButton(playTerm), SideButton("Universal.Close").Hidden());
        return Column(timerRow, play, close).Gap(Room.Medium).Pad(new(Room.Side, Room.Medium, Room.Side, Room.Huge)).Named("PlayNewTournament")
            .Add(new PlayNewTournamentWidgetView { PlayButton = play, CloseBigButton = close, TimerContainer = timerRow, Timer = timer });
    }

    public static PlayNewTournamentButtonView BuildPlayButton(string term)
    {
        var price = Line("", Styles.Strong);
        var ads = Row(Icon("ad", 52)).Named("Ads");
        var tag = Row(price, ads).Pad((Room.Medium, Room.Tiny)).On(Surfaces.PriceTag);
        var button = MainButton(term, "play", tag);
        return button.Node.Add(new PlayNewTournamentButtonView { Button = button, AdsLabel = ads, CurrencyLabel = price, CurrencyLabelText = price });
    }
}
