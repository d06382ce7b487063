using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Notifications;

/// <summary>Attached to the notifications of the welcome chain, to identify them when they are pressed.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record WelcomePushMetadata(string? Type, int ChainIndex, string? TranslationKey);
