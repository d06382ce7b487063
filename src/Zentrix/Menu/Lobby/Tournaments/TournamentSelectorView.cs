using Velkor.Framework.Ui;
using Velkor.Zentrix.Menu.Lobby.Challenges;

namespace Velkor.Zentrix.Menu.Lobby.Tournaments;

/// <summary>The ways into one game's tournaments.</summary>
public sealed class TournamentSelectorView : BaseViewBehaviour
{
    public required Image GameIcon { get; init; }
    public required Label GameTypeLabel { get; init; }
    public required Button BackButton { get; init; }
    public required Button MiniTutorialButton { get; init; }
    public required ActivitiesBarWidget ChallengesBarWidget { get; init; }
    public required ItemsListWidget TournamentsListWidget { get; init; }
    public required Node EmptyMessage { get; init; }
}
