using Newtonsoft.Json;

namespace Velkor.Zentrix.Unused.AnalyticsRelay;

/// <summary>An event that the server saw.</summary>
public sealed class ServerAnalyticEventData
{
    [JsonProperty("no")] public ulong No { get; set; }

    /// <summary>The event's name.</summary>
    [JsonProperty("type")] public string Type { get; set; } = "";

    [JsonProperty("time")] public string? Time { get; set; }

    /// <summary>What the server knows about the player.</summary>
    [JsonProperty("props")] public Dictionary<string, object?>? Props { get; set; }

    /// <summary>The event's parameters.</summary>
    [JsonProperty("data")] public Dictionary<string, object?>? Data { get; set; }
}
