namespace Velkor.Zentrix.Tournaments;

public static class PrizeTiers
{
    /// <summary>Returns the prize for a zero-based place.</summary>
    public static Prize GetPrize(this IEnumerable<PrizeTier> tiers, int placeIndex) =>
        tiers.FirstOrDefault(tier => placeIndex <= tier.ToPlaceIndex).Prize;

    /// <summary>Returns the total experience, gems and cash of all places.</summary>
    public static Prize GetTotal(this IEnumerable<PrizeTier> tiers) => tiers.Aggregate(new Prize(), (total, tier) =>
    {
        var places = tier.ToPlaceIndex - tier.FromPlaceIndex + 1;
        return new()
        {
            Experience = total.Experience + tier.Prize.Experience * places,
            Gems = total.Gems + tier.Prize.Gems * places,
            Cash = total.Cash + tier.Prize.Cash * places,
        };
    });
}
