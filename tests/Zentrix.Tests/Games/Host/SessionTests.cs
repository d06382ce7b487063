/*
 * Follows a game session from the request to the result, with fake scenes in place of real games.
 * The scenes' handlers play the game's part through events, while the tests act as the player and
 * the host. Besides the normal course, the tests cover a game that fails while leaving, scenes
 * that cannot be opened, and a host that is disposed early. Each of them ends by checking that
 * nothing of the game is left.
 */
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Host;

namespace Zentrix.Tests.Games.Host;

public sealed class SessionTests
{
    [Fact]
    public async Task A_game_runs_from_its_request_to_its_result()
    {
        var reasons = new List<GameOverExternalReason>();
        using var game = new HostedGame(FakeGame.Scene(opened: ctx =>
        {
            ctx.overrideGameDurationEvent.Notify(30.7f);
            ctx.gameOverExternalEvent.Subscribe(reasons.Add);
            // This runs only after the score has been submitted, so its seven points are missing
            // on the result screen, which shows 1,234,500, but are part of the returned 1,234,507.
            ctx.onExitGame.Subscribe(() =>
            {
                ctx.gameStats.Value["last"] = ctx.isForceExit.Value;
                ctx.addScoreEvent.Notify(7);
            });
        }));
        Assert.Equal(1, game.LoadingScreens);
        game.Run();
        Assert.Equal(0, game.LoadingScreens);

        game.Run(20);
        // The 20 seconds before the start trigger cost no time, and the 30.7 seconds requested by
        // the game are cut to whole ones.
        Assert.Equal(30, game.Game.gameOverTimeLeft.Value!.Value.TotalSeconds);
        game.Game.startGameTrigger.Notify();
        game.Game.addScoreEvent.Notify(1_234_500);
        game.Run(30);
        Assert.Empty(reasons);
        game.Run(2);
        Assert.Equal([GameOverExternalReason.GAME_TIME_IS_UP], reasons);

        game.Game.finishGameTrigger.Notify();
        game.Run(1);
        Assert.True(game.Shows("1,234,500") && game.Shows("Time's up!") && !game.Shows("Game over"));
        game.Page.Tap("Submit score");
        Assert.Equal(["core_blocks_end_score"], game.TutorialSteps);

        var result = await game.Request;
        Assert.Equal(1_234_507u, result.Score);
        Assert.Equal(false, result.Stats!["last"]);
        game.Run();
        Assert.True(game.HasLeftNothing);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task The_player_can_leave_from_the_pause_and_a_faulty_game_keeps_the_score()
    {
        using var game = new HostedGame(FakeGame.Scene(opened: ctx => ctx.onExitGame.Subscribe(() => throw new InvalidOperationException("No last words"))));
        game.Run();
        game.Game.addScoreEvent.Notify(50);
        game.Press(Key.Escape);
        // Kept in a variable because it is checked after the game has been removed.
        var isForceExit = game.Game.isForceExit;
        game.Page.Tap("End the game");
        game.Run();
        Assert.Equal(50u, (await game.Request).Score);
        Assert.True(isForceExit.Value);
        Assert.True(game.HasLeftNothing);
    }

    /// <summary>
    /// Each entry holds a scene name, the action that builds the scene, and the beginning of the
    /// expected error.
    /// </summary>
    public static TheoryData<string, Action<Scene>, string> Unplayable => new()
    {
        { "NoSuchGame", _ => { }, "Cannot load game. Exception: " },
        { "FakeGame", _ => { }, "Can't found level entry point on loaded game scene." },
        { "FakeGame", _ => throw new InvalidOperationException("Bad scene"), "Can't found level entry point on loaded game scene." },
        // A real game without its settings.
        { "FakeGame", BlocksScene.Build, "Cannot load game. Exception: " },
    };

    [Theory, MemberData(nameof(Unplayable))]
    public async Task A_game_that_cannot_be_opened_counts_as_not_played(string sceneName, Action<Scene> build, string error)
    {
        using var game = new HostedGame(build, sceneName);
        game.Run();
        // Missing statistics mark a game that was not played; the request still completes instead
        // of failing.
        Assert.Null((await game.Request).Stats);
        Assert.Contains(game.Errors, line => line.StartsWith(error));
        Assert.True(game.HasLeftNothing);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_host_that_goes_takes_its_game_along(double after)
    {
        // With 0, the host goes right after it was created; with 5, it goes after Escape was
        // pressed. The request must be canceled at once, while the cleanup may take until the next
        // frames.
        using var game = new HostedGame(FakeGame.Scene(hasCountdown: true));
        game.Run(after);
        if (after > 0) game.Press(Key.Escape);
        game.Host.Dispose();
        Assert.True(game.Request.Task.IsCanceled);
        game.Run();
        Assert.True(game.HasLeftNothing);
    }
}
