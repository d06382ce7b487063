using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// Decides which onboarding steps are reported to analytics, and under which names. Steps of the first games are only reported until those
/// games are over. Some steps are reported only once, and none after the last one. The state is stored with the player.
/// </summary>
public sealed class TutorialAnalytics : BaseDisposable
{
    const string AllTutorialStepsSend = "ALL_TUTORIAL_STEPS_SEND";
    const string FirstGamePlayed = "FIRST_BLOCKS_GAME_PLAYED";
    const string SecondGamePlayed = "SECOND_BLOCKS_GAME_PLAYED";

    const string EndScore = "core_blocks_end_score";
    const string UfoDiamondArrow = "core_ufo_diamond_arrow";
    const string LastStep = "meta_events_status";

    static readonly string[] OneTimeSteps =
    [
        UfoDiamondArrow, EndScore, "meta_play_second_game", "meta_play_third_game", "meta_recent_show", "meta_recent_status",
        "meta_unlock_events", "meta_unlock_events_close", "meta_events_show", LastStep,
    ];

    readonly Session _session;

    public TutorialAnalytics(Session session)
    {
        _session = session;
        foreach (var flag in new[] { AllTutorialStepsSend, FirstGamePlayed, SecondGamePlayed })
            DeviceFlagMigration.Move(flag, Storage);
        session.Analytics.NameTutorialStep = GetReportedName;
    }

    IKeyValueStorage Storage => _session.Storage;

    /// <summary>Call this when a tournament game has a result.</summary>
    public void OnGameFinished()
    {
        if (!IsSet(FirstGamePlayed)) Storage.Save(FirstGamePlayed, true);
        else if (!IsSet(SecondGamePlayed)) Storage.Save(SecondGamePlayed, true);
    }

    protected override void OnDispose() => _session.Analytics.NameTutorialStep = null;

    /// <summary>Returns the name under which a step is reported, or null if it isn't.</summary>
    string? GetReportedName(TutorialAnalyticsData step)
    {
        if (IsSet(AllTutorialStepsSend)) return null;
        var (hasPlayed, hasPlayedTwice) = (IsSet(FirstGamePlayed), IsSet(SecondGamePlayed));
        var name = step.StepName switch
        {
            "core_load_screen_close" => "core_blocks_load_screen_close",
            "core_end_score" => EndScore,
            "game_start" => hasPlayed ? "core_blocks_second_game_start" : "core_blocks_first_game_start",
            var other => other,
        };
        if (step.StepName == EndScore && _session.Player.OnboardingStatus.Value != ServerOnboardingStatus.TutorialGame) return null;
        if (OneTimeSteps.Contains(name))
        {
            if (IsSet(name)) return null;
            Storage.Save(name, true);
        }
        if (hasPlayed && (name == EndScore || name.StartsWith("core_blocks_square_", StringComparison.Ordinal))) return null;
        if (hasPlayedTwice && step.StepName == "game_start") return null;
        // Saved as a number, because other versions read it as one.
        if (name == LastStep) Storage.Save(AllTutorialStepsSend, 1);
        return name == UfoDiamondArrow && step.GamesCount != 1 ? null : name;
    }

    bool IsSet(string key) => Storage.Load(key, false);
}
