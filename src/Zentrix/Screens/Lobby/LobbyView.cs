/*
 * Holds the lobby's game selector and the template that tournament selectors are made from.
 */
using Velkor.Zentrix.Screens.Lobby.Tournaments;

namespace Velkor.Zentrix.Screens.Lobby;

public sealed class LobbyView : BaseViewBehaviour
{
    public required GameSelectorView GameSelectorView { get; init; }
    public required Template<TournamentSelectorView> TournamentSelectorView { get; init; }
}
