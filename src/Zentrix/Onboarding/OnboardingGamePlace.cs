using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>A player's place in the onboarding game. Serialized: the names are part of the file format.</summary>
/// <param name="Place">Zero-based.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGamePlace(
    string Id, string Name, string AvatarImage, uint Place, uint Score,
    [property: JsonProperty("RewardHardCurrency")] double Cash,
    [property: JsonProperty("RewardGemsCurrency")] uint Gems);
