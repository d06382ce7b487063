using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>What the data hold depends on the type. Dates are in seconds since 1970, and 0 is no end.</summary>
sealed record GameEventResponseData(string Id, string? Name, string? Type, long StartDate, long EndDate, bool Enabled, JToken? Data);

sealed record TournamentGameEventResponseData(string TournamentId);

sealed record TrophyRoadGameEventResponseData(TrophyRoadLevelResponseData[] Levels);

sealed record TrophyRoadLevelResponseData(RewardItemResponseData[] Rewards);

sealed record TrophyRoadParticipationResponseData(
    string EventId, uint MinGamesCount, uint Experience, TrophyRoadLevelParticipationResponseData[]? Levels);

/// <summary>The experience counts from the beginning of the road.</summary>
sealed record TrophyRoadLevelParticipationResponseData(uint Experience);
