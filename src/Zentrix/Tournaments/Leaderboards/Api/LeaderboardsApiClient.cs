using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Tournaments.Leaderboards.Api;

/// <summary>Asks the server about leaderboards, their periods and who is where, and claims the prizes.</summary>
public sealed class LeaderboardsApiClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(ctx, authData)
{
    public Task<List<LeaderboardResponseData>> GetLeaderboardsAsync() =>
        PostWithAuthAndDeserializeToAsync<List<LeaderboardResponseData>>("leaderboard/list");

    /// <summary>The periods of a leaderboard that the player takes part in, a page at a time.</summary>
    public Task<List<LeaderboardUserStateResponseData>> GetLeaderboardUserStatesAsync(string leaderboardId, uint startFrom, byte count) =>
        PostWithAuthAndDeserializeToAsync<LeaderboardUserStatesRequestData, List<LeaderboardUserStateResponseData>>(
            "leaderboard/result", new(leaderboardId, count, startFrom));

    /// <summary>The rows of a period, the winner's index being 0; that of <paramref name="toPlace"/> is not among them.</summary>
    public Task<List<LeaderboardPlaceResponseData>> GetLeaderboardPlacesAsync(string leaderboardId, long startUnixTime, uint fromPlace, uint toPlace) =>
        PostWithAuthAndDeserializeToAsync<LeaderboardPlacesRequestData, List<LeaderboardPlaceResponseData>>(
            "leaderboard/rating", new(leaderboardId, startUnixTime, fromPlace, toPlace));

    public Task<ClaimLeaderboardRewardResponseData> ClaimLeaderboardReward(string leaderboardId, long startUnixTime, IdempotencyKey key) =>
        PostWithAuthAndDeserializeToAsync<ClaimLeaderboardRewardRequestData, ClaimLeaderboardRewardResponseData>(
            "leaderboard/claim", new(leaderboardId, startUnixTime), key: key);
}
