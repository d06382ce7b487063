namespace Velkor.Zentrix.Config;

/// <summary>The versions that the server still accepts.</summary>
public sealed record ProvisionConfiguration(PlatformConfiguration androidConfiguration, PlatformConfiguration iOSConfiguration);

/// <summary>Below the soft minimum the player has to update at the next start, below the hard one at once.</summary>
public sealed record PlatformConfiguration(string minSoftVersion, string minHardVersion);
