using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.DevTools.Tours;

/// <summary>Navigation for the menu tutorials.</summary>
/// <param name="OpenGames">The menu's first page.</param>
/// <param name="ShowTournaments">Shows the tournaments of a game, and returns the node of the first one.</param>
/// <param name="ResultClosed">Raised when the player has seen the result of a game.</param>
public sealed record TourNavigation(
    Action OpenGames, Action OpenRecent, Action OpenWallet, Func<GameType, Node?> ShowTournaments, IReadOnlyReactiveTrigger ResultClosed,
    Action SignUp, Action Withdraw);
