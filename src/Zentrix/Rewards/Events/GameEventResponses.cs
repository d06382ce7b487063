using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>What the data hold depends on the type. Dates are in seconds since 1970, and 0 is no end.</summary>
sealed record GameEventResponseData(string id, string? name, string? type, long start_date, long end_date, bool enabled, JToken? data);

sealed record TournamentGameEventResponseData(string tournament_id);

sealed record TrophyRoadGameEventResponseData(TrophyRoadLevelResponseData[] levels);

sealed record TrophyRoadLevelResponseData(RewardItemResponseData[] rewards);

sealed record TrophyRoadParticipationResponseData(
    string event_id, uint min_games_count, uint experience, TrophyRoadLevelParticipationResponseData[]? levels);

/// <summary>The experience counts from the beginning of the road.</summary>
sealed record TrophyRoadLevelParticipationResponseData(uint experience);
