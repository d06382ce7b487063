namespace Velkor.Zentrix.Tournaments;

public static class PrizeTiers
{
    /// <summary>The prize of a place, the winner's being 0.</summary>
    public static Prize GetPrize(this IEnumerable<PrizeTier> tiers, int placeIndex) =>
        tiers.FirstOrDefault(tier => placeIndex <= tier.toPlaceIndex).reward;

    /// <summary>What all places win together, without medals.</summary>
    public static Prize GetTotal(this IEnumerable<PrizeTier> tiers) => tiers.Aggregate(new Prize(), (total, tier) =>
    {
        var places = tier.toPlaceIndex - tier.fromPlaceIndex + 1;
        return new()
        {
            experience = total.experience + tier.reward.experience * places,
            tickets = total.tickets + tier.reward.tickets * places,
            tokens = total.tokens + tier.reward.tokens * places,
        };
    });
}
