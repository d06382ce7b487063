using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>Asks the server about leaderboards, their periods and who is where, and claims the prizes.</summary>
public sealed class LeaderboardsApiClient(ServerConnection server)
{
    public Task<List<LeaderboardResponseData>> GetLeaderboardsAsync() => server.AskAsync<List<LeaderboardResponseData>>("leaderboard/list");

    /// <summary>The periods of a leaderboard that the player takes part in, a page at a time.</summary>
    public Task<List<LeaderboardUserStateResponseData>> GetLeaderboardUserStatesAsync(string leaderboardId, uint startFrom, byte count) =>
        server.AskAsync<List<LeaderboardUserStateResponseData>>("leaderboard/result", new { lb_id = leaderboardId, cnt = (uint)count, skip = startFrom });

    /// <summary>
    /// The rows of a period, the winner's index being 0; that of <paramref name="toPlace"/> is not among them. One that can't
    /// be read is empty.
    /// </summary>
    public async Task<List<LeaderboardPlaceResponseData?>> GetLeaderboardPlacesAsync(
        string leaderboardId, long startUnixTime, uint fromPlace, uint toPlace)
    {
        var rows = await server.AskAsync<List<JToken>>(
            "leaderboard/rating", new { lb_id = leaderboardId, start_unix_time = startUnixTime, from_place = fromPlace, to_place = toPlace });
        return rows.ConvertAll(AnswerReader.TryRead<LeaderboardPlaceResponseData>);
    }

    public Task<ClaimLeaderboardRewardResponseData> ClaimLeaderboardReward(string leaderboardId, long startUnixTime, IdempotencyKey key) =>
        server.AskAsync<ClaimLeaderboardRewardResponseData>("leaderboard/claim", new { lb_id = leaderboardId, start_unix_time = startUnixTime }, key);
}
