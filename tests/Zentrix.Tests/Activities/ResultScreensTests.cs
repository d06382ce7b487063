/*
 * Opens the popup for a completed challenge in a fresh test session, taps one of its two buttons
 * by its label and compares the value that the screen answers with.
 */
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Activities;

public sealed class ResultScreensTests
{
    static ActivitiesResultScreen Example() => new(Enumerable.Range(1, 4).Select(place => new TournamentResult
    {
        Participation = TestRooms.Participation(TestRooms.Tournament(), 10, place, ParticipationState.Claimed),
    }));

    static ChallengeCompletedScreen ExampleOfChallenge()
    {
        var challenge = TestRooms.Challenge(PrizeCurrency.Gems, 30, 4, TimeSpan.FromHours(-2));
        challenge.OwnPrize.Value = new() { Gems = 60 };
        return new(challenge);
    }

    [Theory]
    [InlineData("Close", false)]
    [InlineData("See leaderboard", true)]
    public async Task The_completed_challenge_popup_leads_to_the_leaderboard_only_on_request(string button, bool expected)
    {
        using var test = new TestSession();
        var screen = test.Session.Open(ExampleOfChallenge());
        test.SaveScreenshot("challenge-completed");
        test.Tap(button);
        // The answer is awaited only after the tap, which settles it: "Close" must give false and
        // "See leaderboard" true. If a button gave no answer, the await would not finish.
        Assert.Equal(expected, await screen.Answer);
    }
}
