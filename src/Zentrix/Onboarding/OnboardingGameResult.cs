using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The ranking of the first game, the winner first. Serialized: the names are part of the file format.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGameResult(IReadOnlyList<OnboardingGamePlace> Places);

/// <param name="Place">From 0.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGamePlace(
    string Id, string Name, string AvatarImage, uint Place, uint Score,
    [property: JsonProperty("RewardHardCurrency")] double Cash,
    [property: JsonProperty("RewardGemsCurrency")] uint Gems);
