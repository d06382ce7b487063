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
        ParticipationsCache.Write(open.Concat(finished.OrderByDescending(game => game.CreatedAt).Take(FinishedGamesKept)).Select(ToStorage));

        static bool IsFinished(Participation game) => game.State.Value == ParticipationState.Claimed;
    }

    Task ReadTournamentsAsync() =>
        TournamentsCache.ReadAsync(stored => Tournaments[stored.Id] = new()
        {
            Id = stored.Id,
            Name = stored.Name,
            SystemName = stored.SystemName,
            Game = GetGame(stored.GameId, stored.Id),
            Enabled = stored.Enabled,
            OrderIndex = stored.OrderIndex,
            EntryCost = stored.EntryCost,
            MaxPassCount = stored.MaxPassCount,
            TotalPrize = stored.TotalPrize,
            Prizes = stored.Prizes,
            MaxParticipantCount = stored.MaxParticipantCount,
        });

    async Task ReadParticipationsAsync()
    {
        await ParticipationsCache.ReadAsync(stored =>
        {
            if (Tournaments.TryGetValue(stored.TournamentId, out var tournament)) AddParticipation(stored, tournament);
        });
        UpdateParticipationNumbers();
    }

    void AddParticipation(StoredParticipation stored, Tournament tournament)
    {
        var participation = new Participation
        {
            Id = stored.Id,
            Number = stored.Number,
            Tournament = tournament,
            RoomId = stored.RoomId,
            EntryOptionIndex = stored.EntryOptionIndex,
            PassCount = stored.PassCount,
            OwnBestScore = stored.OwnBestScore,
            OwnBestPlace = stored.OwnBestPlace,
            OwnPrize = stored.OwnPrize,
            CreatedAt = new(stored.CreatedAt, DateTimeKind.Utc),
            RoomOpenedAt = new(stored.RoomOpenedAt, DateTimeKind.Utc),
            RoomClosesAt = new(stored.RoomClosesAt, DateTimeKind.Utc),
            ParticipantCount = stored.ParticipantCount,
            Standings = stored.Standings,
            MatchmakingDivision = stored.MatchmakingDivision,
        };
        participation.State.Value = stored.State;
        tournament.Participations.Add(participation);
        Participations[stored.Id] = participation;
    }

    void UpdateParticipationNumbers()
    {
        var byGame = Participations.Values.OrderBy(participation => participation.CreatedAt)
            .GroupBy(participation => participation.Tournament.Game.TypeName);
        foreach (var sameGame in byGame)
        {
            // The first ones may have left the file.
            var first = Math.Max(1, sameGame.Min(participation => participation.Number));
            foreach (var (index, participation) in sameGame.Index()) participation.Number = first + (uint)index;
        }
    }

    static StoredTournament ToStorage(Tournament tournament) => new()
    {
        Id = tournament.Id,
        Name = tournament.Name,
        SystemName = tournament.SystemName,
        GameId = tournament.Game.Id,
        Enabled = tournament.Enabled,
        OrderIndex = tournament.OrderIndex,
        EntryCost = tournament.EntryCost,
        MaxPassCount = tournament.MaxPassCount,
        TotalPrize = tournament.TotalPrize,
        Prizes = tournament.Prizes,
        MaxParticipantCount = tournament.MaxParticipantCount,
    };

    static StoredParticipation ToStorage(Participation participation) => new()
    {
        Id = participation.Id,
        TournamentId = participation.Tournament.Id,
        RoomId = participation.RoomId,
        EntryOptionIndex = participation.EntryOptionIndex,
        PassCount = participation.PassCount,
        OwnBestScore = participation.OwnBestScore,
        OwnBestPlace = participation.OwnBestPlace,
        OwnPrize = participation.OwnPrize,
        CreatedAt = participation.CreatedAt.Ticks,
        RoomOpenedAt = participation.RoomOpenedAt.Ticks,
        RoomClosesAt = participation.RoomClosesAt.Ticks,
        ParticipantCount = participation.ParticipantCount,
        State = participation.State.Value,
        Standings = participation.Standings,
        MatchmakingDivision = participation.MatchmakingDivision,
        Number = participation.Number,
    };
}
