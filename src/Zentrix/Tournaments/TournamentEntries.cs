using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

static class TournamentEntries
{
    /// <summary>The first free way into a tournament of the game that the player's level opens.</summary>
    public static TournamentEntry? FindFree(this IEnumerable<TournamentEntry> entries, GameType game) =>
        entries.FirstOrDefault(entry => entry.Tournament.game.type == game && entry.IsFree && !entry.IsLocked.Value);

    /// <summary>As many rooms are still open as the player may have when they want another free game.</summary>
    public static bool AllowsNoFreeGame(this TournamentGroupConfig group, ReadOnlyObservableMap<string, Participation> rooms)
    {
        var limit = group.ActiveParticipationsLimit;
        return limit >= 0 && limit <= rooms.Values.Count(room => room.state.Value == ParticipationState.InProgress);
    }
}
