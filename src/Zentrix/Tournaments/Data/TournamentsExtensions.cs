using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Tournaments.Data;

public static class TournamentsExtensions
{
    /// <summary>The first free way into a tournament of the game that the player's level opens.</summary>
    public static TournamentInfoData? GetFirstAdsEntryInfoByGame(this IReadOnlyList<TournamentInfoData> tournaments, GameType gameType) =>
        tournaments.FirstOrDefault(entry =>
            entry.MultipassData.game.type == gameType && entry.IsAdsEntry && !entry.IsLockedByPlayerLevel.Value);
}
