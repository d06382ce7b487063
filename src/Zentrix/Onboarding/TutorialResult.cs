/*
 * Describes the outcome of the tutorial game in two shapes: the flat one kept in a file, and a
 * response whose rows nest the reward. Names given by JsonProperty are used as written; the camel
 * case strategy applies only to the other properties of the records that carry it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>How the tutorial game ended, the winner first; kept in a file under these names.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record TutorialTournamentParticipationData(IReadOnlyList<TutorialRoomPlacementData> Places);

/// <param name="Place">From 0.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record TutorialRoomPlacementData(
    string Id, string Name, string AvatarImage, uint Place, uint Score,
    [property: JsonProperty("RewardHardCurrency")] double Cash,
    [property: JsonProperty("RewardGemsCurrency")] uint Gems);

sealed record TutorialTournamentResultsResponseData(TutorialRoundPlaceRewardData[] Players);

sealed record TutorialRoundPlaceRewardData(string Id, string Name, uint Place, uint Score, TutorialReward Reward);

/// <summary>
/// Read from "tickets" and "tokens". As a struct it can't be null: its default is zero of both.
/// </summary>
readonly record struct TutorialReward([property: JsonProperty("tickets")] uint Gems, [property: JsonProperty("tokens")] double Cash);
