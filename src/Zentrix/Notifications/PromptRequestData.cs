using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Notifications;

/// <summary>Asks that the player be asked whether notifications may come.</summary>
public readonly record struct PromptRequestData
{
    /// <summary>Where the wish comes from, for analytics.</summary>
    public required string Source { get; init; }

    /// <summary>Learns in the end whether notifications are off.</summary>
    public Action<bool>? Callback { get; init; }

    /// <summary>Asks even if the player was asked before.</summary>
    public bool ForcePromptShow { get; init; }

    public ZentrixAnalyticsService? AnalyticsService { get; init; }
}
