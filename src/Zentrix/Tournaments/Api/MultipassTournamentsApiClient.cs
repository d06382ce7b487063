using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Api;

/// <summary>Speaks to the server about tournaments, the games played in them, and their prizes.</summary>
public sealed class MultipassTournamentsApiClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(ctx, authData)
{
    readonly IdempotencyKey _start = new();
    readonly IdempotencyKey _commit = new();
    readonly IdempotencyKey _claimAll = new();

    // What is on offer

    public Task<List<GameResponseData>> GetGamesAsync() => PostWithAuthAndDeserializeToAsync<List<GameResponseData>>("game/list");

    public Task<MultipassTournamentResponseData> GetTournamentAsync(string tournamentId) =>
        PostWithAuthAndDeserializeToAsync<MultipassTournamentRequestData, MultipassTournamentResponseData>(
            "multipass-tournament/info", new() { tournament_id = tournamentId });

    public Task<List<MultipassTournamentResponseData>> GetTournamentsSliceAsync(string[] tournamentIds) =>
        PostWithAuthAndDeserializeToAsync<MultipassTournamentRequestData, List<MultipassTournamentResponseData>>(
            "multipass-tournament/slice", new() { tournament_ids = tournamentIds });

    // What the player took part in

    public Task<List<MultipassTournamentParticipationResponseData>> GetActiveTournamentParticipationListAsync() =>
        PostWithAuthAndDeserializeToAsync<List<MultipassTournamentParticipationResponseData>>("multipass-tournament/participation/active");

    public Task<List<MultipassTournamentParticipationResponseData>> GetHistoryTournamentParticipationListAsync() =>
        PostWithAuthAndDeserializeToAsync<List<MultipassTournamentParticipationResponseData>>("multipass-tournament/participation/history");

    public Task<MultipassTournamentParticipationResponseData> GetTournamentParticipationAsync(string participationId) =>
        PostWithAuthAndDeserializeToAsync<TournamentParticipationRequestData, MultipassTournamentParticipationResponseData>(
            "multipass-tournament/participation/info", new(participationId));

    // One game: its pass is bought, and used up by the score or given back

    public Task<GameStartResponseData> StartNewGameAsync(TournamentInfoData entry) =>
        PostWithAuthAndDeserializeToAsync<GameStartRequestData, GameStartResponseData>("multipass-tournament/start", new()
        {
            tournament_id = entry.MultipassData.id,
            ad_payment = entry.IsAdsEntry,
            start_option = new(entry.HardEntryFee, entry.GemsEntryFee),
        }, isBlockInput: true, _start);

    public Task<MultipassTournamentParticipationResponseData> CommitScoreAsync(string tournamentId, uint score) =>
        PostWithAuthAndDeserializeToAsync<GameResultRequestData, MultipassTournamentParticipationResponseData>(
            "multipass-tournament/commit", new(tournamentId, score), key: _commit);

    public Task RevokeTournamentPassAsync() => PostWithAuthAsync("multipass-tournament/stop", new BaseAuthorizedRequestData());

    // Prizes

    public Task<MultipassTournamentParticipationClaimRewardResponseData> ClaimParticipationRewardAsync(string participationId, IdempotencyKey key) =>
        PostWithAuthAndDeserializeToAsync<
            MultipassTournamentParticipationClaimRewardRequestData, MultipassTournamentParticipationClaimRewardResponseData>(
            "multipass-tournament/participation/claim", new() { participation_id = participationId }, key: key);

    public Task<MultipassTournamentParticipationClaimRewardResponseSliceData> ClaimParticipationSliceRewardAsync(string[] participationIds) =>
        PostWithAuthAndDeserializeToAsync<
            MultipassTournamentParticipationClaimRewardRequestData, MultipassTournamentParticipationClaimRewardResponseSliceData>(
            "multipass-tournament/participation/claim-slice-v2", new() { participation_ids = participationIds }, key: _claimAll);
}
