namespace Velkor.Zentrix.Analytics;

/// <summary>A tutorial step to be reported, and the number of games played by then.</summary>
public readonly record struct TutorialAnalyticsData
{
    public required string StepName { get; init; }
    public required uint GamesCount { get; init; }
}
