/*
 * Brings a hosted game to a chosen moment with Reach, and then closes the program there. The first
 * part of the main test answers the confirmation, and checks that one score is submitted before
 * the program quits. The second part starts new games, and either closes twice in a row or ends
 * the program with no request to close. The last test lets the time run out while the confirmation
 * is open.
 */
using Velkor.Engine;

namespace Zentrix.Tests.Games.Host;

/// <summary>Closes the window, or ends the program at once, at different moments of a game.</summary>
public sealed class ClosingTests
{
    const string Question = "End the game?";

    /// <summary>
    /// In the order of a game. Reach compares the values, so a new moment must be put in its right
    /// place.
    /// </summary>
    public enum Moment { StartScreen, Countdown, BeforeFirstMove, Tutorial, Play, Pause, LastMove, End, Score }

    /// <summary>
    /// The player is asked as long as the game can still go on, and no longer from the last move.
    /// The score is null where no points have been made.
    /// </summary>
    [Theory]
    [InlineData(Moment.StartScreen, true, null)]
    [InlineData(Moment.Countdown, true, null)]
    [InlineData(Moment.BeforeFirstMove, true, null)]
    [InlineData(Moment.Tutorial, true, 50)]
    [InlineData(Moment.Play, true, 50)]
    [InlineData(Moment.Pause, true, 50)]
    [InlineData(Moment.LastMove, false, 50)]
    [InlineData(Moment.End, false, 50)]
    [InlineData(Moment.Score, false, 50)]
    public void Closing_the_program_during_a_game_submits_the_current_score(Moment moment, bool isAsked, int? score)
    {
        using (var game = Reach(moment))
        {
            App.Lifecycle.Close();
            game.Run(0.5);
            Assert.Equal(isAsked, game.Shows(Question));
            if (isAsked)
            {
                // Declining must leave the game running, and a later request must ask again.
                game.Test.Tap("Keep playing");
                App.Lifecycle.Close();
                game.Run(0.5);
                game.Test.Tap("End game");
            }
            game.Run(4);
            // No points are submitted as 0, and there must be exactly one submission.
            Assert.Equal((uint)(score ?? 0), Assert.Single(game.SubmittedScores));
            Assert.Equal((uint)(score ?? 0), game.FinalScore);
            // The program stays open for a while after the submission and then quits by itself.
            // The result stays incomplete, as the player never leaves the score screen.
            Assert.False(App.Lifecycle.IsQuitting);
            game.Run(2);
            Assert.True(App.Lifecycle.IsQuitting && !game.Result.IsCompleted);
        }

        foreach (var isClosedTwice in new[] { true, false })
        {
            using var game = Reach(moment);
            // The first request must not quit yet, whatever the moment, and the second must do so
            // without an answer. With no requests, the program ends while the game is still open.
            for (var times = isClosedTwice ? 2 : 0; times > 0; times--)
            {
                Assert.False(App.Lifecycle.IsQuitting);
                App.Lifecycle.Close();
                game.Run();
            }
            Assert.Equal(isClosedTwice, App.Lifecycle.IsQuitting);
            game.Test.Game.End();
            // A game that is closed during its tutorial has no score.
            Assert.Equal(moment == Moment.Tutorial ? null : (uint?)score, game.FinalScore);
        }
    }

    [Fact]
    public void The_closing_confirmation_disappears_when_the_time_is_up()
    {
        using var game = new HostedGame(new() { Seconds = 10, FreePauses = 1 });
        game.WaitUntilUnpaused();
        game.Host.AddPoints(50);
        App.Lifecycle.Close();
        // Twelve seconds are more than the limit of ten, so the time runs out behind the question.
        game.Run(12);
        Assert.True(game.Shows("Time's up!") && !game.Shows(Question));
        game.Test.Tap("Submit score");
        // The request to close has lapsed with the question, so submitting the score leads back to
        // the menu.
        Assert.True(game.Result.IsCompleted && !App.Lifecycle.IsQuitting);
        game.Run();
        App.Lifecycle.Close();
        // With no game open, the program quits at once and asks nothing.
        Assert.True(App.Lifecycle.IsQuitting);
    }

    /// <summary>
    /// Follows the course of a game and returns as soon as the moment is reached. Moments from the
    /// tutorial on have 50 points, and the caller disposes the game.
    /// </summary>
    static HostedGame Reach(Moment moment)
    {
        var game = new HostedGame(new() { HasStartScreen = moment == Moment.StartScreen }, host =>
        {
            if (moment == Moment.Tutorial) host.BeginTutorial();
        });
        game.Run();
        if (moment <= Moment.Countdown) return game;
        game.WaitUntilUnpaused();
        if (moment == Moment.BeforeFirstMove) return game;
        game.Host.AddPoints(50);
        if (moment == Moment.Pause) game.PressEscape();
        // Here the score is final while the last move is still animated, in contrast to the next
        // case.
        if (moment == Moment.LastMove) game.Host.FinalizeScore(isAnimating: true);
        if (moment == Moment.End) game.Host.FinalizeScore();
        if (moment == Moment.Score) game.Host.End();
        game.Run(0.5);
        return game;
    }
}
