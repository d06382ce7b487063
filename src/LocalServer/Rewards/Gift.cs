namespace LocalServer.Rewards;

/// <summary>A reward that can be claimed repeatedly.</summary>
/// <param name="Cooldown">Seconds between two claims; less than a day, because the client's countdown shows no days.</param>
/// <param name="Ads">How many ads the client shows for it.</param>
sealed record Gift(string Id, long Cooldown, int Ads, Reward Reward);
