namespace Velkor.Zentrix.Config;

/// <summary>Notifications that remind a new player to come back.</summary>
public sealed record WelcomePushGroupConfig(bool Enabled, double DelayInSeconds, string[] LocalizedKeys);
