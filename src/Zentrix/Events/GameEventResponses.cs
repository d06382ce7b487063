using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Events;

/// <summary>The format of Data depends on the type. Dates are Unix times in seconds; an end of 0 means none.</summary>
sealed record GameEventResponseData(string Id, string? Name, string? Type, long StartDate, long EndDate, bool Enabled, JToken? Data);

sealed record TournamentGameEventResponseData(string TournamentId);

sealed record TrophyRoadGameEventResponseData(TrophyRoadLevelResponseData[] Levels);

sealed record TrophyRoadLevelResponseData(RewardItemResponseData[] Rewards);

sealed record TrophyRoadParticipationResponseData(
    string EventId, uint MinGamesCount, uint Experience, TrophyRoadLevelParticipationResponseData[]? Levels);

/// <summary>Experience is cumulative, starting with the first level.</summary>
sealed record TrophyRoadLevelParticipationResponseData(uint Experience);
