using Velkor.Zentrix.Config;

namespace Zentrix.Tests.Config;

public sealed class MatchmakingDivisionTests
{
    [Theory]
    [InlineData(5, "-10", "0-10")]
    [InlineData(30, "11-50", "11-50")]
    [InlineData(50, "11-50", "11-50")]
    [InlineData(51, "51-", "51+")]
    public void Players_are_matched_by_the_games_they_played(uint games, string division, string reported)
    {
        var actual = MatchmakingDivision.Find([10, 50], games);
        Assert.Equal((division, reported), (actual.ToString(), actual.ToAnalyticsString()));
    }
}
