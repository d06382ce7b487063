using LocalServer.Accounts;

namespace LocalServer.Rewards;

/// <summary>One of the player's levels. The first takes 2 games, the last 27.</summary>
sealed record Level(int Number)
{
    public long Experience => 30 + 10 * Number;

    /// <summary>The client hides its rewards until the level is claimed.</summary>
    public bool IsSecret => Number % 10 == 8;

    public Reward[] Rewards => (Number % 5) switch
    {
        3 => [Reward.Avatar(Avatars.Prizes[Number / 5]), Gems],
        0 => [Reward.Cash(5 * Number), Gems],
        _ => [Gems],
    };

    Reward Gems => Reward.Gems(25 + 5 * Number);
}
