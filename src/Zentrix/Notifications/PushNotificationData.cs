using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Notifications;

/// <param name="Metadata">A deep link that opens when the notification is pressed, or data for the sender.</param>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record PushNotificationData(string? Title, string? Body, string? Metadata);
