using Newtonsoft.Json;

namespace Velkor.Zentrix.Onboarding;

sealed record OnboardingGameResultResponseData(OnboardingGamePlaceResponseData[] Players);

sealed record OnboardingGamePlaceResponseData(string Id, string Name, string? AvatarImage, uint Place, uint Score, OnboardingGamePrizeResponseData Reward);

readonly record struct OnboardingGamePrizeResponseData([property: JsonProperty("tickets")] uint Gems, [property: JsonProperty("tokens")] double Cash);
