/*
 * Turns each call into one request to a server path, with an anonymous object whose member names
 * become the request's fields, and returns the answer as response data. Nothing is cached or
 * caught here, so a failed request surfaces in the caller's awaited task. A game runs from
 * StartNewGameAsync to either CommitScoreAsync or RevokeTournamentPassAsync. Requests that change
 * something also carry an idempotency key, held here for starts and commits and supplied by the
 * caller for stops and claims.
 */
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Api;

/// <summary>Speaks to the server about tournaments, the games played in them, and their prizes.</summary>
public sealed class MultipassTournamentsApiClient(ServerConnection server)
{
    /// <summary>
    /// Shared by the commits of this client, whereas a stop or a claim brings its own key.
    /// </summary>
    readonly IdempotencyKey _commit = new();

    // What is on offer

    public Task<List<GameResponseData>> GetGamesAsync() => server.AskAsync<List<GameResponseData>>("game/list");

    public Task<MultipassTournamentResponseData> GetTournamentAsync(string tournamentId) =>
        server.AskAsync<MultipassTournamentResponseData>("multipass-tournament/info", new { tournament_id = tournamentId });

    public Task<List<MultipassTournamentResponseData>> GetTournamentsSliceAsync(string[] tournamentIds) =>
        server.AskAsync<List<MultipassTournamentResponseData>>("multipass-tournament/slice", new { tournament_ids = tournamentIds });

    // What the player took part in

    public Task<List<MultipassTournamentParticipationResponseData>> GetActiveTournamentParticipationListAsync() =>
        server.AskAsync<List<MultipassTournamentParticipationResponseData>>("multipass-tournament/participation/active");

    public Task<List<MultipassTournamentParticipationResponseData>> GetHistoryTournamentParticipationListAsync() =>
        server.AskAsync<List<MultipassTournamentParticipationResponseData>>("multipass-tournament/participation/history");

    public Task<MultipassTournamentParticipationResponseData> GetTournamentParticipationAsync(string participationId) =>
        server.AskAsync<MultipassTournamentParticipationResponseData>(
            "multipass-tournament/participation/info", new { participation_id = participationId });

    // One game: its pass is bought, and used up by the score or given back

    public IdempotencyKey Start { get; } = new();

    /// <summary>
    /// Both fees are sent as the entry has them: a HardEntryFee of 2.5 and a GemsEntryFee of 0
    /// become token 2.5 and ticket 0. For a free entry, ad_payment is true as well. The cast on
    /// null is needed because an anonymous type can't infer a member's type from a bare null.
    /// </summary>
    public Task<GameStartResponseData> StartNewGameAsync(TournamentInfoData entry) =>
        server.AskAsync<GameStartResponseData>("multipass-tournament/start", new
        {
            tournament_id = entry.MultipassData.id,
            participation_id = (string?)null,
            ad_payment = entry.IsAdsEntry,
            start_price = 0d,
            start_option = new { token = entry.HardEntryFee, ticket = entry.GemsEntryFee },
        }, Start);

    /// <summary>
    /// Names the tournament, not the participation; the updated participation comes back in the
    /// answer.
    /// </summary>
    public Task<MultipassTournamentParticipationResponseData> CommitScoreAsync(string tournamentId, uint score) =>
        server.AskAsync<MultipassTournamentParticipationResponseData>(
            "multipass-tournament/commit", new { tournament_id = tournamentId, score }, _commit);

    /// <summary>Ends the open game without a score. The answer is empty when there is none.</summary>
    /// <param name="isUnplayed">The player never saw the game.</param>
    /// <param name="key">Of this one game.</param>
    public Task<GameStopResponseData> RevokeTournamentPassAsync(bool isUnplayed, IdempotencyKey key) =>
        server.AskAsync<GameStopResponseData>("multipass-tournament/stop", new { unplayed = isUnplayed }, key);

    // Prizes

    public Task<MultipassTournamentParticipationClaimRewardResponseData> ClaimParticipationRewardAsync(string participationId, IdempotencyKey key) =>
        server.AskAsync<MultipassTournamentParticipationClaimRewardResponseData>(
            "multipass-tournament/participation/claim", new { participation_id = participationId }, key);

    /// <summary>
    /// One key covers the whole batch, so a repeated attempt should pass the same ids with the same
    /// key.
    /// </summary>
    public Task<MultipassTournamentParticipationClaimRewardResponseSliceData> ClaimParticipationSliceRewardAsync(
        string[] participationIds, IdempotencyKey key) =>
        server.AskAsync<MultipassTournamentParticipationClaimRewardResponseSliceData>(
            "multipass-tournament/participation/claim-slice-v2", new { participation_ids = participationIds }, key);
}
