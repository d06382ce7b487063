using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Tournaments.Leaderboards.Api;

// What LeaderboardsApiClient sends; the members are named as the server reads them.

sealed class LeaderboardUserStatesRequestData(string lb_id, uint cnt, uint skip) : BaseAuthorizedRequestData
{
    public string lb_id { get; } = lb_id;
    public uint cnt { get; } = cnt;
    public uint skip { get; } = skip;
}

sealed class LeaderboardPlacesRequestData(string lb_id, long start_unix_time, uint from_place, uint to_place) : BaseAuthorizedRequestData
{
    public string lb_id { get; } = lb_id;
    public long start_unix_time { get; } = start_unix_time;
    public uint from_place { get; } = from_place;
    public uint to_place { get; } = to_place;
}

sealed class ClaimLeaderboardRewardRequestData(string lb_id, long start_unix_time) : BaseAuthorizedRequestData
{
    public string lb_id { get; } = lb_id;
    public long start_unix_time { get; } = start_unix_time;
}
