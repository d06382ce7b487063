using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Speaks to the server about tournaments, the games played in them, and their prizes.</summary>
public sealed class TournamentsApiClient(ServerConnection server)
{
    readonly IdempotencyKey _commit = new();

    // What is on offer

    public Task<List<GameResponseData>> GetGamesAsync() => server.AskAsync<List<GameResponseData>>("game/list");

    public Task<TournamentResponseData> GetTournamentAsync(string tournamentId) =>
        server.AskAsync<TournamentResponseData>("multipass-tournament/info", new { tournament_id = tournamentId });

    public Task<List<TournamentResponseData>> GetTournamentsSliceAsync(string[] tournamentIds) =>
        server.AskAsync<List<TournamentResponseData>>("multipass-tournament/slice", new { tournament_ids = tournamentIds });

    // What the player took part in

    public Task<List<ParticipationResponseData>> GetActiveTournamentParticipationListAsync() =>
        server.AskAsync<List<ParticipationResponseData>>("multipass-tournament/participation/active");

    public Task<List<ParticipationResponseData>> GetHistoryTournamentParticipationListAsync() =>
        server.AskAsync<List<ParticipationResponseData>>("multipass-tournament/participation/history");

    public Task<ParticipationResponseData> GetTournamentParticipationAsync(string participationId) =>
        server.AskAsync<ParticipationResponseData>(
            "multipass-tournament/participation/info", new { participation_id = participationId });

    // One game: its pass is bought, and used up by the score or given back

    public IdempotencyKey Start { get; } = new();

    public Task<GameStartResponseData> StartNewGameAsync(TournamentEntry entry) =>
        server.AskAsync<GameStartResponseData>("multipass-tournament/start", new
        {
            tournament_id = entry.Tournament.id,
            participation_id = (string?)null,
            ad_payment = entry.IsFree,
            start_price = 0d,
            start_option = new { token = entry.Tokens, ticket = entry.Gems },
        }, Start);

    public Task<ParticipationResponseData> CommitScoreAsync(string tournamentId, uint score) =>
        server.AskAsync<ParticipationResponseData>(
            "multipass-tournament/commit", new { tournament_id = tournamentId, score }, _commit);

    /// <summary>Ends the open game without a score. The answer is empty when there is none.</summary>
    /// <param name="isUnplayed">The player never saw the game.</param>
    /// <param name="key">Of this one game.</param>
    public Task<GameStopResponseData> RevokeTournamentPassAsync(bool isUnplayed, IdempotencyKey key) =>
        server.AskAsync<GameStopResponseData>("multipass-tournament/stop", new { unplayed = isUnplayed }, key);

    // Prizes

    public Task<ClaimResponseData> ClaimParticipationRewardAsync(string participationId, IdempotencyKey key) =>
        server.AskAsync<ClaimResponseData>(
            "multipass-tournament/participation/claim", new { participation_id = participationId }, key);

    public Task<ClaimAllResponseData> ClaimParticipationSliceRewardAsync(
        string[] participationIds, IdempotencyKey key) =>
        server.AskAsync<ClaimAllResponseData>(
            "multipass-tournament/participation/claim-slice-v2", new { participation_ids = participationIds }, key);
}
