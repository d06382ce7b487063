namespace Velkor.Zentrix.Rewards.Events;

/// <summary>An event that the player has been welcomed to; kept by the server under these names. The start is in ticks.</summary>
sealed record EventRun(string id, long startTimestamp, bool isWelcomeScreenShown);
