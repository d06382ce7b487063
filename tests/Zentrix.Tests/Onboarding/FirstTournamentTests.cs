/*
 * Checks, inside a TestSession, which text the onboarding result screen shows for a given place,
 * and whether starting a tournament game completes the free tournament offer and sends its
 * analytics step.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;

namespace Zentrix.Tests.Onboarding;

public sealed class FirstTournamentTests
{
    /// <summary>
    /// Places 4 and 5 sit on both sides of the limit: fourth is the last place to be praised, fifth
    /// the first to be consoled.
    /// </summary>
    [Theory]
    [InlineData(4, "Well played!")]
    [InlineData(5, "The next win could be yours")]
    public void Players_in_the_first_four_places_are_praised(int place, string expected)
    {
        using var test = new TestSession();
        test.Session.Open(new OnboardingGameResultScreen(test.Session, new(test.Session), GameType.Blocks, OnboardingExamples.Places(test.Session.PlayerId, place)));
        test.Game.Run(0.5);
        Assert.True(test.Game.Sees(expected));
    }

    [Theory]
    [InlineData(ServerOnboardingStatus.Completed, true)]
    [InlineData(ServerOnboardingStatus.TutorialGame, false)]
    public void After_the_onboarding_starting_any_game_completes_the_free_tournament_offer(ServerOnboardingStatus step, bool isReported)
    {
        using var test = new TestSession();
        test.Session.Player.OnboardingStatus.Value = step;
        using var steps = new TutorialAnalytics(test.Session);
        var tournaments = TestFeatures.NewTournaments(test);
        using var offer = new FreeTournamentOffer(test.Session, tournaments, hasFreeEntries: false);
        // The notification alone plays the part of a started game. With the status still at
        // TutorialGame it must neither finish the offer nor send meta_play_third_game.
        tournaments.GameStarted.Notify();
        Assert.Equal(isReported, offer.IsDone);
        Assert.Equal(isReported, TestAnalytics.Sent().Any(line => line.Contains("meta_play_third_game")));
    }
}
