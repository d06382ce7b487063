using Velkor.Zentrix.Events;

namespace Zentrix.Tests.Events;

public sealed class TrophyRoadTests
{
    [Theory]
    [InlineData(0, 150, 200)]
    [InlineData(50, 50, 100)]
    [InlineData(50, 75, 150)]
    [InlineData(300, 1000, 400)]
    public void Excess_level_percentage_carries_over_to_the_next_level(uint before, float percent, uint after)
    {
        var road = new TrophyRoad("road", 0, [100, 300, 300, 400], before);
        road.AddPercent(percent);
        Assert.Equal(after, road.Experience.Value);
    }
}
