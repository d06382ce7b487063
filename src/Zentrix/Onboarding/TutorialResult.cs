using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>How the tutorial game ended, the winner first; kept in a file under these names.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record TutorialTournamentParticipationData(IReadOnlyList<TutorialRoomPlacementData> Places);

/// <param name="Id">The player.</param>
/// <param name="Name">What others read.</param>
/// <param name="AvatarImage">Their face's address.</param>
/// <param name="Place">From 0.</param>
/// <param name="Score">What it was won with.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record TutorialRoomPlacementData(
    string Id, string Name, string AvatarImage, uint Place, uint Score,
    [property: JsonProperty("RewardHardCurrency")] double Cash,
    [property: JsonProperty("RewardGemsCurrency")] uint Gems);

sealed record TutorialTournamentResultsResponseData(TutorialRoundPlaceRewardData[] Players);

sealed record TutorialRoundPlaceRewardData(string Id, string Name, uint Place, uint Score, TutorialReward Reward);

readonly record struct TutorialReward([property: JsonProperty("tickets")] uint Gems, [property: JsonProperty("tokens")] double Cash);
