namespace Velkor.Zentrix.Notifications;

public sealed record PushNotificationData
{
    public string? title { get; init; }
    public string? subtitle { get; init; }
    public string? body { get; init; }

    /// <summary>A link of the game that opens when the notification is pressed, or what its sender wants to find again.</summary>
    public string? metadata { get; init; }

    public bool showInForeground { get; init; } = true;
}
