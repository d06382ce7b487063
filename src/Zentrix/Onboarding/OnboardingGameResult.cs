using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The ranking of the first game, starting with the winner. Serialized: the names are part of the file format.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record OnboardingGameResult(IReadOnlyList<OnboardingGamePlace> Places);
