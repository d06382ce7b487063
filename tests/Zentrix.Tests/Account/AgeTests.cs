using Velkor.Engine;
using Velkor.Zentrix.Account;

namespace Zentrix.Tests.Account;

public sealed class AgeTests
{
    [Fact]
    public void Players_count_as_adults_from_the_age_of_18()
    {
        using var game = new Headless();
        var eighteenYearsAgo = App.Clock.LocalNow.DateTime.AddDays(-18 * 365.2425).AddSeconds(-1);
        Assert.True(Age.IsAdult(eighteenYearsAgo));
        Assert.False(Age.IsAdult(eighteenYearsAgo.AddDays(1)));
    }
}
