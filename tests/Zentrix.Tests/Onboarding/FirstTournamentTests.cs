using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding;

namespace Zentrix.Tests.Onboarding;

public sealed class FirstTournamentTests
{
    [Theory]
    [InlineData(4, "Well played!")]
    [InlineData(5, "The next win can be yours")]
    public void The_first_four_are_praised(int place, string expected)
    {
        using var page = new TestSession();
        page.Session.Open(new FirstGameResultScreen(page.Session, new(page.Session), GameType.Blocks, OnboardingExamples.Places(page.Session.PlayerId, place)));
        page.Game.Run(0.5);
        Assert.True(page.Game.Sees(expected));
    }
}
