using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The ranking of the first game, starting with the winner. Serialized: the names are part of the file format.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGameResult(IReadOnlyList<OnboardingGamePlace> Places);

/// <param name="Place">Zero-based.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGamePlace(
    string Id, string Name, string AvatarImage, uint Place, uint Score,
    [property: JsonProperty("RewardHardCurrency")] double Cash,
    [property: JsonProperty("RewardGemsCurrency")] uint Gems);
