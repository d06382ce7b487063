namespace Velkor.Zentrix.Notifications;

/// <param name="metadata">A link of the game that opens when the notification is pressed, or what its sender wants to find again.</param>
public sealed record PushNotificationData(string? title, string? body, string? metadata);
