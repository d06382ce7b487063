using Velkor.Zentrix.Rewards.Events;

namespace Zentrix.Tests.Rewards.Events;

public sealed class TrophyRoadTests
{
    [Theory]
    [InlineData(0, 150, 200)]
    [InlineData(50, 50, 100)]
    [InlineData(50, 75, 150)]
    [InlineData(300, 1000, 400)]
    public void A_part_of_a_level_that_is_too_much_for_it_counts_as_the_same_part_of_the_next(uint before, float percent, uint after)
    {
        var road = new TrophyRoad("road", 0, [100, 300, 300, 400], before);
        road.AddPercent(percent);
        Assert.Equal(after, road.Experience.Value);
    }
}
