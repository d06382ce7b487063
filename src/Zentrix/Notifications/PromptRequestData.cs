namespace Velkor.Zentrix.Notifications;

/// <summary>For features that aren't rebuilt yet; others call <see cref="NotificationPermission.AskAsync"/>.</summary>
public readonly record struct PromptRequestData
{
    public required string Source { get; init; }
    public bool ForcePromptShow { get; init; }
}
