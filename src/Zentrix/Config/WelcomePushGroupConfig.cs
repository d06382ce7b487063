namespace Velkor.Zentrix.Config;

/// <summary>The notifications that call a new player back, one after the other.</summary>
public sealed record WelcomePushGroupConfig(bool Enabled, double DelayInSeconds, string[] LocalizedKeys);
