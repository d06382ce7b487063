using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

static class TournamentEntries
{
    /// <summary>The first free way into a tournament of the game that the player's level opens.</summary>
    public static TournamentEntry? FindFree(this IEnumerable<TournamentEntry> entries, GameType game) =>
        entries.FirstOrDefault(entry => entry.Tournament.Game.Type == game && entry.IsFree && !entry.IsLocked.Value);

    /// <summary>The way in that led the player into this room, if it is still there.</summary>
    public static TournamentEntry? FindSame(this IEnumerable<TournamentEntry> entries, Participation room)
    {
        var tournament = room.Tournament;
        var wasFree = room.Standings.Any(place => place.Player is { IsOwn: true, IsAdPayed: true });
        var cost = tournament.EntryCost;
        var price = cost.Options is { Length: > 0 } options ? options.ElementAtOrDefault((int)room.EntryOptionIndex) : new(cost.Cash, cost.Gems, 0);
        return entries.FirstOrDefault(entry =>
            entry.Tournament.Id == tournament.Id && !entry.IsLocked.Value
            && (wasFree ? entry.IsFree : !entry.IsFree && (entry.Cash, entry.Gems) == (price.Cash, price.Gems)));
    }

    /// <summary>As many rooms are still open as the player may have when they want another free game.</summary>
    public static bool AllowsNoFreeGame(this TournamentGroupConfig group, ReadOnlyObservableMap<string, Participation> rooms)
    {
        var limit = group.ActiveParticipationsLimit;
        return limit >= 0 && limit <= rooms.Values.Count(room => room.State.Value == ParticipationState.InProgress);
    }
}
