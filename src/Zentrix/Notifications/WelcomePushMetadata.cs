using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Notifications;

/// <summary>Goes along with a notification of the welcome chain, to be found again when it is pressed.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record WelcomePushMetadata(string? Type, int ChainIndex, string? TranslationKey);
