using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Notifications;

/// <param name="Metadata">A link of the game that opens when the notification is pressed, or what its sender wants to find again.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record PushNotificationData(string? Title, string? Body, string? Metadata);
