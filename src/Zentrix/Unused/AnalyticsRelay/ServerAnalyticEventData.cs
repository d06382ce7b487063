namespace Velkor.Zentrix.Unused.AnalyticsRelay;

/// <summary>An event that the server saw.</summary>
public sealed class ServerAnalyticEventData
{
    public ulong no { get; set; }

    /// <summary>The event's name.</summary>
    public string type { get; set; } = "";

    public string? time { get; set; }

    /// <summary>What the server knows about the player.</summary>
    public Dictionary<string, object?>? props { get; set; }

    /// <summary>The event's parameters.</summary>
    public Dictionary<string, object?>? data { get; set; }
}
