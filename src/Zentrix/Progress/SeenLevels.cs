using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Progress;

/// <summary>What the player has seen of their road; kept by the server under these names.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record SeenLevels(uint LastShownNewLevelScreen = 0, uint LastShownProgressLevel = 0, float LastShownProgressExp = 0);
