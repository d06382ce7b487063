using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>An event that the player has been welcomed to; kept by the server under these names. The start is in ticks.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record EventRun(string Id, long StartTimestamp, bool IsWelcomeScreenShown);
