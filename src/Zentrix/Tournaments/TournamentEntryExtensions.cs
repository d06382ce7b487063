using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

static class TournamentEntryExtensions
{
    /// <summary>Returns the first unlocked free entry for the game, or null.</summary>
    public static TournamentEntry? FindFree(this IEnumerable<TournamentEntry> entries, GameType game) =>
        entries.FirstOrDefault(entry => entry.Tournament.Game.Type == game && entry.IsFree && !entry.IsLocked.Value);

    /// <summary>Returns the entry option that was used for this room, or null if it is no longer available.</summary>
    public static TournamentEntry? FindEntryOf(this IEnumerable<TournamentEntry> entries, Participation participation)
    {
        var tournament = participation.Tournament;
        var wasFree = participation.Standings.Any(place => place.Player is { IsOwn: true, IsAdPaid: true });
        var cost = tournament.EntryCost;
        var price = cost.Options is { Length: > 0 } options ? options.ElementAtOrDefault((int)participation.EntryOptionIndex) : new(cost.Cash, cost.Gems, 0);
        return entries.FirstOrDefault(entry =>
            entry.Tournament.Id == tournament.Id && !entry.IsLocked.Value
            && (wasFree ? entry.IsFree : !entry.IsFree && (entry.Cash, entry.Gems) == (price.Cash, price.Gems)));
    }

    /// <summary>Returns true if the limit of rooms in progress is reached, so that no other free game can start.</summary>
    public static bool IsFreeGameLimitReached(this TournamentGroupConfig group, IReadOnlyObservableMap<string, Participation> participations)
    {
        var limit = group.ActiveParticipationsLimit;
        return limit >= 0 && limit <= participations.Values.Count(participation => participation.State.Value == ParticipationState.InProgress);
    }
}
