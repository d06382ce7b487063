/*
 * Holds the finished game selector and the template from which LobbyEntity opens the tournament
 * selector.
 */
using Velkor.Zentrix.Menu.Lobby.Tournaments;

namespace Velkor.Zentrix.Menu.Lobby;

public sealed class LobbyView : BaseViewBehaviour
{
    public required GameSelectorView GameSelectorView { get; init; }
    public required Template<TournamentSelectorView> TournamentSelectorView { get; init; }
}
