namespace Velkor.Zentrix.Analytics;

// Tutorials: all their steps are one event.
public sealed partial class AnalyticsEvents
{
    /// <summary>Sent under the name that <see cref="NameTutorialStep"/> returns, if any.</summary>
    public void TutorialStep(string stepName)
    {
        var gamesCount = _userProperties.GetValueOrDefault(GamesCount) as uint? ?? 0;
        if (NameTutorialStep?.Invoke(new() { StepName = stepName, GamesCount = gamesCount }) is { } name) TutorialStepComplete(name);
    }

    public void TrophyRoadTutorialStep(string stepName) => TutorialStepComplete(stepName);

    public void DailyQuestTutorialStep(string stepName) => TutorialStepComplete(stepName);

    public void DailyQuestFirst() => TrackUser("daily_quest_first");

    public void DailyQuestReward() => TrackUser("daily_quest_reward");

    void TutorialStepComplete(string stepName) => TrackUser("tutorial_step_complete", ("step", stepName));
}
