using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards.Screens;

static class ChallengeLeaderboardScreenTemplate
{
    public static ChallengeLeaderboardScreenView Build()
    {
        var (title, description) = (Line("", Styles.Title), Words("", Styles.Small));
        var (help, close) = (IconButton("help"), IconButton("close"));
        var top = Row(Column(title, description).Grow(), help, close).Gap(Room.Medium).Pad(new(Room.Side, Room.Huge, Room.Side, Room.Small));

        Node[] prizes = [Item("tokens-pile", 152), Item("gems-pile", 152)];
        var (prize, time) = (Line("", Styles.Title), Line("", Styles.Strong));
        var facts = Row([
                .. prizes,
                Column(Term("Challenge.TotalPrize", Styles.Small), prize).Grow(),
                Row(Icon("clock", 44, Palette.Soft), time).Gap(Room.Small).Pad((Room.Medium, Room.Small)).On(Surfaces.Well with { Radius = Corners.Full })])
            .Gap(Room.Medium).Pad((Room.Medium, Room.Small)).On(Surfaces.Card);

        var list = LeaderboardListTemplate.Build();
        var playAgain = PlayNewTournamentWidgetTemplate.Build("Universal.Play");
        return Stack(Image(Pictures.Find("Brand/night")).Fill(), Column(top, Column(facts).Pad((Room.Side, Room.Small)), list.Grow(), playAgain).Fill())
            .Fill().Covers().With(new RiseIn()).Named("ChallengeLeaderboard")
            .Add(new ChallengeLeaderboardScreenView
            {
                HardCurrencyHowToPlayScreenView = () => BuildHowToPlay("Challenge.HowToPlayCash"),
                GemsCurrencyHowToPlayScreenView = () => BuildHowToPlay("Challenge.HowToPlayGems"),
                TitleText = title,
                DescriptionText = description,
                PrizeText = prize,
                TimeText = time,
                PrizeBackgroundSwitcher = facts.Add(new StatesSwitcher { StatesList = prizes }),
                Leaderboard = list,
                PlayNewTournamentWidgetView = playAgain,
                HowToPlayButton = help,
                CloseButton = close,
            });
    }

    static OneButtonPopupView BuildHowToPlay(string message)
    {
        var understood = MainButton("Universal.Understood");
        return Popup(Item("trophy-gold", 280).AlignSelf(Align.Center), Term("Challenge.HowToPlay", Styles.Title.Centered()), Message(message), understood)
            .Add(new OneButtonPopupView { Button = understood });
    }
}
