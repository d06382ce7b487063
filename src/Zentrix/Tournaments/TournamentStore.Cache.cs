using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Tournaments;

// Keeps what is known for the next start. The server knows better, so a file that can't be read is no loss.
public sealed partial class TournamentStore
{
    const int FinishedGamesKept = 50;

    CacheFile<StoredTournament> TournamentsCache =>
        new(this, $"multipass_tournaments_cache_{session.PlayerId}", "tournaments");

    CacheFile<StoredParticipation> ParticipationsCache =>
        new(this, $"multipass_tournaments_participations_cache_{session.PlayerId}", "tournaments");

    void FlushCache()
    {
        TournamentsCache.Write(Tournaments.Values.Select(ToStorage));
        var (finished, open) = (Participations.Values.Where(IsFinished), Participations.Values.Where(game => !IsFinished(game)));
        ParticipationsCache.Write(open.Concat(finished.OrderByDescending(game => game.createDateTime).Take(FinishedGamesKept)).Select(ToStorage));

        static bool IsFinished(Participation game) => game.state.Value == ParticipationState.Claimed;
    }

    Task ReadTournamentsAsync() =>
        TournamentsCache.ReadAsync(stored => Tournaments[stored.id] = new()
        {
            id = stored.id,
            name = stored.name,
            systemName = stored.systemName,
            game = GetGame(stored.gameId, stored.id),
            enabled = stored.enabled,
            orderIndex = stored.priority,
            entryCost = stored.entryCost,
            maxPassCount = stored.maxPassCount,
            totalPrize = stored.totalReward,
            prizes = stored.placementsRewards,
            maxParticipantCount = stored.maxParticipantCount,
        });

    async Task ReadParticipationsAsync()
    {
        await ParticipationsCache.ReadAsync(stored =>
        {
            if (Tournaments.TryGetValue(stored.tournamentId, out var tournament)) AddParticipation(stored, tournament);
        });
        UpdateParticipationNumbers();
    }

    void AddParticipation(StoredParticipation stored, Tournament tournament)
    {
        var participation = new Participation
        {
            id = stored.id,
            number = stored.number,
            tournament = tournament,
            roomId = stored.roomId,
            entryOptionIndex = stored.entryOptionIndex,
            passCount = stored.passCount,
            ownBestScore = stored.ownBestScore,
            ownBestPlace = stored.ownBestPlace,
            ownPrize = stored.ownTotalReward,
            createDateTime = new(stored.createDateTime, DateTimeKind.Utc),
            roomCreateDateTime = new(stored.roomCreateDateTime, DateTimeKind.Utc),
            roomCloseDateTime = new(stored.roomCloseDateTime, DateTimeKind.Utc),
            participantCount = stored.participantCount,
            standings = stored.leaderboardPlaces,
            matchmakingDivision = stored.matchmakingDivision,
        };
        participation.state.Value = stored.state;
        tournament.participations.Add(participation);
        Participations[stored.id] = participation;
    }

    void UpdateParticipationNumbers()
    {
        var byGame = Participations.Values.OrderBy(participation => participation.createDateTime)
            .GroupBy(participation => participation.tournament.game.scene);
        foreach (var sameGame in byGame)
        {
            // The first ones may have left the file.
            var first = Math.Max(1, sameGame.Min(participation => participation.number));
            foreach (var (index, participation) in sameGame.Index()) participation.number = first + (uint)index;
        }
    }

    static StoredTournament ToStorage(Tournament tournament) => new()
    {
        id = tournament.id,
        name = tournament.name,
        systemName = tournament.systemName,
        gameId = tournament.game.id,
        enabled = tournament.enabled,
        priority = tournament.orderIndex,
        entryCost = tournament.entryCost,
        maxPassCount = tournament.maxPassCount,
        totalReward = tournament.totalPrize,
        placementsRewards = tournament.prizes,
        maxParticipantCount = tournament.maxParticipantCount,
    };

    static StoredParticipation ToStorage(Participation participation) => new()
    {
        id = participation.id,
        tournamentId = participation.tournament.id,
        roomId = participation.roomId,
        entryOptionIndex = participation.entryOptionIndex,
        passCount = participation.passCount,
        ownBestScore = participation.ownBestScore,
        ownBestPlace = participation.ownBestPlace,
        ownTotalReward = participation.ownPrize,
        createDateTime = participation.createDateTime.Ticks,
        roomCreateDateTime = participation.roomCreateDateTime.Ticks,
        roomCloseDateTime = participation.roomCloseDateTime.Ticks,
        participantCount = participation.participantCount,
        state = participation.state.Value,
        leaderboardPlaces = participation.standings,
        matchmakingDivision = participation.matchmakingDivision,
        number = participation.number,
    };
}
