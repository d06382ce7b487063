namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>A tutorial step that wants to be reported, and how many games the player had played by then.</summary>
public readonly record struct TutorialAnalyticsData
{
    public required string StepName { get; init; }
    public required uint GamesCount { get; init; }
}
