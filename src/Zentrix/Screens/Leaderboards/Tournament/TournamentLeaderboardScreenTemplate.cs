using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Screens.Avatars;
using Velkor.Zentrix.Screens.Leaderboards.PlayAgain;
using Velkor.Zentrix.Screens.Widgets.Popups;
using Velkor.Zentrix.Sounds;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Leaderboards.Tournament;

static class TournamentLeaderboardScreenTemplate
{
    const float AvatarSize = 248;

    public static TournamentLeaderboardScreenView Build()
    {
        var game = Line("", Styles.Small);
        var title = Line("", Styles.Heading);
        var close = IconButton("close");
        var top = Row(Column(game, title).Grow(), close).Gap(Room.Medium).Pad(new(Room.Side, Room.Huge, Room.Side, Room.Small));

        var waiting = Words("", Styles.Body);
        var inProgress = Row(Item("clock", 148), Column(Term("TournamentWaiting.Title", Styles.Heading), waiting).Gap(Room.Tiny).Grow())
            .Gap(Room.Medium).Pad((Room.Side, Room.Medium));

        var list = LeaderboardListTemplate.Build();
        var playAgain = PlayNewTournamentWidgetTemplate.Build("PlayNewTournament.Play");
        var completed = BuildHero(out var hero);
        var screen = Stack(Image(Pictures.Find("Brand/night")).Fill(), Column(top, inProgress, completed, list.Grow(), playAgain).Fill())
            .Fill().Covers().With(new RiseIn()).Named("TournamentLeaderboard");
        return screen.Add(new TournamentLeaderboardScreenView
        {
            WaitingPlayersTutorialScreen = BuildWaitingExplanation,
            InProgressState = inProgress,
            CompletedState = completed,
            FirstPlacesBackgrounds = hero.Lights,
            FirstPlaceCrowns = hero.Crowns,
            AvatarView = hero.Avatar,
            RankText = hero.Rank,
            GameText = game,
            TitleText = title,
            ResultMessage = hero.Message,
            RewardContainer = hero.Reward,
            RewardHardCurrency = hero.Token,
            RewardGemsCurrency = hero.Gem,
            RewardAmount = hero.Amount,
            WaitingPlayersText = waiting,
            Leaderboard = list,
            PlayNewTournamentWidgetView = playAgain,
            CloseButton = close,
        });
    }

    static Node BuildHero(out Hero hero)
    {
        Node[] lights = [Light(Palette.Gold), Light(Palette.Soft), Light(Palette.GoldDark), Light(Palette.Edge)];
        Node[] trophies = [.. new[] { "gold", "silver", "bronze" }.Select(metal => Item($"trophy-{metal}", AvatarSize).With(new PopIn()).With(new PopupView { Sound = Clips.Fanfare }).Hidden().Node)];
        hero = new(
            lights, trophies, AvatarTemplate.Build(AvatarSize),
            Rank: Line("", Styles.Display),
            Message: Words("", Styles.Heading.Centered()),
            Reward: Row().Gap(Room.Small).Pad((Room.Large, Room.Small)).On(Surfaces.Well with { Radius = Corners.Full }),
            Token: Item("token", 64), Gem: Item("gem", 64), Amount: Line("", Styles.Number));
        foreach (var part in new Node[] { hero.Token, hero.Gem, hero.Amount }) part.SetParent(hero.Reward);

        var faces = Row([.. trophies, hero.Avatar]).Along(Align.Center).Gap(Room.Large);
        var outcome = Row(hero.Rank, hero.Reward).Along(Align.Center).Gap(Room.Large);
        return Column([.. lights, faces, outcome, hero.Message]).Gap(Room.Small).Pad(new(Room.Side, 0, Room.Side, Room.Medium)).Named("Completed");
    }

    static Node Light(Color color) => Stack().Size(1400, 900).Over(Anchor.Center, y: 100).On(Gradient.Outwards(color.WithAlpha(0.35f), color.WithAlpha(0)));

    static OneButtonPopupView BuildWaitingExplanation()
    {
        var understood = MainButton("Universal.Understood");
        return PicturePopup("notifications", "TournamentWaiting.HelpTitle", Message("TournamentWaiting.HelpMessage"), understood)
            .Add(new OneButtonPopupView { Button = understood });
    }

    readonly record struct Hero(
        Node[] Lights, Node[] Crowns, AvatarView Avatar, Label Rank, Label Message, Node Reward, Node Token, Node Gem, Label Amount);
}
