using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>Navigation for the menu tutorials.</summary>
/// <param name="OpenGames">Opens the menu's first page.</param>
/// <param name="ShowTournaments">Shows a game's tournaments, and returns the node of the first one.</param>
/// <param name="ResultClosed">Raised when the player has seen the result of a game.</param>
public sealed record TutorialNavigation(
    Action OpenGames, Action OpenRecent, Action OpenWallet, Func<GameType, Node?> ShowTournaments, IReadOnlyReactiveTrigger ResultClosed,
    Action SignUp, Action Withdraw);
