using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Events;

/// <summary>
/// An event that was announced to the player. Stored on the server: the names are part of the format. The start is in ticks.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record EventRun(string Id, long StartTimestamp, bool IsWelcomeScreenShown);
