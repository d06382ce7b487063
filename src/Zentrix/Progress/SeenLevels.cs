using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Progress;

/// <summary>The level and progress that the player last saw. Stored on the server: the names are part of the format.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record SeenLevels(uint LastShownNewLevelScreen = 0, uint LastShownProgressLevel = 0, float LastShownProgressExp = 0);
