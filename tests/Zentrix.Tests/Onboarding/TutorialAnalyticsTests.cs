/*
 * Checks under which names TutorialAnalytics reports the steps of the onboarding, and when it
 * holds them back, which shows as null. The names are asked through the hook in the session's
 * analytics. Asking changes the state, so the order of the checks is part of the test.
 */
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Onboarding;

public sealed class TutorialAnalyticsTests
{
    [Fact]
    public void Steps_are_reported_only_while_they_apply_and_some_of_them_only_once()
    {
        using var test = new TestSession();
        using var steps = new TutorialAnalytics(test.Session);
        test.Session.Player.OnboardingStatus.Value = ServerOnboardingStatus.Completed;
        Check(("core_blocks_end_score", null));
        test.Session.Player.OnboardingStatus.Value = ServerOnboardingStatus.TutorialGame;
        // Order matters within the list: core_end_score uses up the name core_blocks_end_score, so
        // the next request for it gives null, while core_blocks_square_1 may repeat.
        Check(
            ("core_load_screen_close", "core_blocks_load_screen_close"), ("game_start", "core_blocks_first_game_start"),
            ("core_blocks_square_1", "core_blocks_square_1"), ("core_blocks_square_1", "core_blocks_square_1"),
            ("core_end_score", "core_blocks_end_score"), ("core_blocks_end_score", null),
            ("core_ufo_diamond_arrow", null), ("welcome_screen_continue", "welcome_screen_continue"));

        // Moves game_start on to its name for the second game and ends the steps within the game.
        steps.OnGameFinished();
        Check(("game_start", "core_blocks_second_game_start"), ("core_blocks_square_1", null), ("meta_play_third_game", "meta_play_third_game"));
        Assert.Null(Name("core_ufo_diamond_arrow", games: 1));

        steps.OnGameFinished();
        Check(("game_start", null), ("meta_play_third_game", null), ("meta_events_status", "meta_events_status"), ("welcome_screen_continue", null));
        // A new instance on the same session must not begin again with the steps of the welcome
        // screen.
        using var next = new TutorialAnalytics(test.Session);
        Check(("welcome_screen_continue", null));

        void Check(params (string Step, string? Name)[] expected) => Assert.Equal(expected, expected.Select(pair => (pair.Step, Name(pair.Step, games: 2))));

        string? Name(string step, uint games) => test.Session.Analytics.NameTutorialStep!(new() { StepName = step, GamesCount = games });
    }
}
