/*
 * Writes the store's tournaments and participations to files named after the player, and reads
 * them back into the same maps. The readers also restore the links between models, so that a
 * participation, its tournament and its game are the objects the store holds. Games must be loaded
 * before tournaments, and tournaments before participations, as LoadAsync does.
 */
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Tournaments;

// Disk cache for the next start. An invalid file is deleted, because the server has the data.
public sealed partial class TournamentStore
{
    const int MaxFinishedParticipations = 50;

    CacheFile<Tournament> TournamentsCache => new(this, $"multipass_tournaments_cache_{session.PlayerId}", "tournaments");

    CacheFile<Participation> ParticipationsCache =>
        new(this, $"multipass_tournaments_participations_cache_{session.PlayerId}", "tournaments");

    void FlushCache()
    {
        TournamentsCache.Write(Tournaments.Values);
        // Open participations are kept in full. The limit falls on claimed ones, of which the
        // newest stay.
        var (finished, open) = (Participations.Values.Where(IsFinished), Participations.Values.Where(participation => !IsFinished(participation)));
        ParticipationsCache.Write(open.Concat(finished.OrderByDescending(participation => participation.CreatedAt).Take(MaxFinishedParticipations)));

        static bool IsFinished(Participation participation) => participation.State.Value == ParticipationState.Claimed;
    }

    Task ReadTournamentsAsync() => TournamentsCache.ReadAsync(tournament =>
    {
        // GetGame throws if the game is no longer known, before the tournament enters the map.
        tournament.Game = GetGame(tournament.Game.Id, tournament.Id);
        Tournaments[tournament.Id] = tournament;
    });

    async Task ReadParticipationsAsync()
    {
        await ParticipationsCache.ReadAsync(participation =>
        {
            // A participation whose tournament isn't loaded is skipped.
            if (!Tournaments.TryGetValue(participation.Tournament.Id, out var tournament)) return;
            participation.Tournament = tournament;
            tournament.Participations.Add(participation);
            Participations[participation.Id] = participation;
        });
        UpdateParticipationNumbers();
    }

    void UpdateParticipationNumbers()
    {
        // Numbers run per game type, oldest first and without gaps: cached numbers 3, 5 and 6
        // become 3, 4 and 5.
        var byGame = Participations.Values.OrderBy(participation => participation.CreatedAt)
            .GroupBy(participation => participation.Tournament.Game.TypeName);
        foreach (var sameGame in byGame)
        {
            // The oldest participations may have been dropped from the cache.
            var first = Math.Max(1, sameGame.Min(participation => participation.Number));
            foreach (var (index, participation) in sameGame.Index()) participation.Number = first + (uint)index;
        }
    }
}
