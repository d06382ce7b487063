using Newtonsoft.Json;

namespace Velkor.Zentrix.Onboarding;

sealed record FirstGameResultResponseData(FirstGamePlaceResponseData[] Players);

sealed record FirstGamePlaceResponseData(string Id, string Name, string? AvatarImage, uint Place, uint Score, FirstGamePrizeResponseData Reward);

readonly record struct FirstGamePrizeResponseData([property: JsonProperty("tickets")] uint Gems, [property: JsonProperty("tokens")] double Cash);
