namespace LocalServer.Rewards;

/// <summary>Something that can be had again and again.</summary>
/// <param name="Cooldown">Seconds from one to the next; under a day, since the client's countdown shows no days.</param>
/// <param name="Ads">How many advertisements the client shows for it.</param>
sealed record Gift(string Id, long Cooldown, int Ads, Reward Reward);
