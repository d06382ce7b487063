using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

public static class TournamentsExtensions
{
    /// <summary>The player's level is high enough, and the wait for the next free entry is over.</summary>
    public static bool IsOpen(this TournamentEntry entry) =>
        !entry.IsLocked.Value && !(entry.Timer?.AvailableTime.Value > App.Clock.UtcNow);

    /// <summary>As many rooms are still open as the player may have when they want another free game.</summary>
    public static bool AllowsNoFreeGame(this TournamentGroupConfig group, ReadOnlyObservableMap<string, Participation> rooms)
    {
        var limit = group.ActiveParticipationsLimit;
        return limit >= 0 && limit <= rooms.Values.Count(room => room.state.Value == ParticipationState.InProgress);
    }

    /// <summary>The first free way into a tournament of the game that the player's level opens.</summary>
    public static TournamentEntry? FindFreeEntry(this IReadOnlyList<TournamentEntry> tournaments, GameType gameType) =>
        tournaments.FirstOrDefault(entry =>
            entry.Tournament.game.type == gameType && entry.IsFree && !entry.IsLocked.Value);

    /// <summary>The prize of a place, the winner's being 0.</summary>
    public static Prize GetReward(this IEnumerable<PrizeTier> prizes, int placeIndex) =>
        prizes.FirstOrDefault(prize => placeIndex <= prize.toPlaceIndex).reward;

    /// <summary>What all places win together, without medals.</summary>
    public static Prize GetTotal(this IEnumerable<PrizeTier> prizes) => prizes.Aggregate(new Prize(), (total, prize) =>
    {
        var places = prize.toPlaceIndex - prize.fromPlaceIndex + 1;
        return new()
        {
            experience = total.experience + prize.reward.experience * places,
            tickets = total.tickets + prize.reward.tickets * places,
            tokens = total.tokens + prize.reward.tokens * places,
        };
    });
}
