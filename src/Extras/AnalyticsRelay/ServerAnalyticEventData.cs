using Newtonsoft.Json;

namespace Velkor.Extras.AnalyticsRelay;

/// <summary>An analytics event that the server has recorded.</summary>
public sealed class ServerAnalyticEventData
{
    [JsonProperty("no")] public ulong No { get; set; }

    /// <summary>The name of the event.</summary>
    [JsonProperty("type")] public string Type { get; set; } = "";

    [JsonProperty("time")] public string? Time { get; set; }

    /// <summary>Properties of the player.</summary>
    [JsonProperty("props")] public Dictionary<string, object?>? Props { get; set; }

    /// <summary>Parameters of the event.</summary>
    [JsonProperty("data")] public Dictionary<string, object?>? Data { get; set; }
}
