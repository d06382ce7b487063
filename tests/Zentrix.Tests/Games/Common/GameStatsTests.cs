/*
 * Feeds the analytics with hand-made state, pause and exit signals while a headless program runs,
 * and then compares the statistics that it wrote into the shared dictionary. The exit signal comes
 * last, after the seven seconds on the final screen.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Games.Common;

namespace Zentrix.Tests.Games.Common;

public sealed class GameStatsTests
{
    [Fact]
    public void A_game_tells_what_its_time_went_into()
    {
        using var program = new Headless();
        var stats = new ObservableValue<Dictionary<string, object>>([]);
        var (state, isPaused, onExitGame) = (new ObservableValue<GameState>(), new ObservableValue<bool>(), new ReactiveTrigger());
        using var pm = new BaseGameStatsAnalyticsPm(new()
        {
            gameStats = stats,
            gameState = state,
            gameOverTimeLeft = new ObservableValue<TimeSpan?>(),
            gamePaused = isPaused,
            onExitGame = onExitGame,
        });

        program.Run(5.5);
        state.Value = GameState.Action;
        program.Run(3);

        // Four seconds in another window within a pause of ten count once.
        isPaused.Value = true;
        program.Run(2);
        program.HasFocus = false;
        program.Run(4);
        program.HasFocus = true;
        program.Run(4);
        isPaused.Value = false;
        // This second pause lasts no time, so it raises the count to 2 but adds no seconds.
        isPaused.Value = true;
        isPaused.Value = false;

        program.Run(1.6);
        state.Value = GameState.GameOver;
        program.Run(7);
        onExitGame.Notify();

        // Fractions are cut off: 5.5 seconds of waiting give 5. The total is 5.5 + 3 + 10 + 1.6 =
        // 20.1, so it includes the waiting and the pause. Without a time limit, timer_end is 999.
        Assert.Equal(
            new()
            {
                ["time_wait_before_play"] = 5,
                ["time_wait_after_play"] = 7,
                ["time_play_total"] = 20,
                ["timer_end"] = 999,
                ["time_wait_pause_total"] = 10,
                ["pause"] = 2u,
            },
            stats.Value);
    }
}
