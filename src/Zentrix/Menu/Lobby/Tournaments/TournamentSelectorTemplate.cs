using Velkor.Framework.Ui;
using Velkor.Zentrix.Menu.Lobby.Challenges;

namespace Velkor.Zentrix.Menu.Lobby.Tournaments;

static class TournamentSelectorTemplate
{
    public static TournamentSelectorView Build()
    {
        var (back, help) = (IconButton("back"), IconButton("help"));
        var icon = Image(null).Size(96, 96);
        icon.Radius = Round.Small;
        var game = Line("", Styles.Title);
        var challenges = ChallengesTemplates.BuildBar();
        var items = Column().Gap(Room.Medium).Pad(new(Room.Side, Room.Small, Room.Side, Room.Large)).Named("Tournaments");
        var empty = EmptyList("Lobby.NoTournaments", "Lobby.NoTournamentsMessage");
        return Column(Row(back, icon, game.Grow(), help).Gap(Room.Medium).Pad((Room.Side, Room.Small)), challenges, Stack(empty.Fill(), Scroll(items).Fill()).Grow())
            .Fill().With(new RiseIn()).Named("TournamentSelector")
            .Add(new TournamentSelectorView
            {
                GameIcon = icon,
                GameTypeLabel = game,
                BackButton = back,
                MiniTutorialButton = help,
                ChallengesBarWidget = challenges,
                TournamentsListWidget = items.Add(new ItemsListWidget { WidgetPrefab = TournamentItemTemplate.Build, WidgetsContainer = items }),
                EmptyMessage = empty,
            });
    }
}
