namespace Velkor.Zentrix.Config;

/// <summary>The server's settings for the signed-in player. Each update makes a new one.</summary>
public sealed record GlobalConfiguration(
    string? TierId, AbGroupsConfiguration AbGroupsConfiguration, IReadOnlyList<string> PaymentMethods);
