using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>Where tours can lead.</summary>
/// <param name="OpenGames">The menu's first page.</param>
/// <param name="ShowTournaments">Those of one game; returns the first.</param>
/// <param name="ResultClosed">The player has seen how a game went.</param>
public sealed record TourWays(
    Action OpenGames, Action OpenRecent, Action OpenWallet, Func<GameType, Node?> ShowTournaments, IReadOnlyReactiveTrigger ResultClosed,
    Action SignUp, Action Withdraw);
