namespace Velkor.Zentrix.Config;

/// <summary>The server's settings for the signed-in player. Each update creates a new instance.</summary>
public sealed record GlobalConfiguration(
    string? TierId, AbGroupsConfiguration AbGroupsConfiguration, IReadOnlyList<string> PaymentMethods);
