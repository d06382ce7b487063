namespace Velkor.Zentrix.Config;

/// <summary>The settings of each A/B test group, and the default settings.</summary>
public sealed class AbGroupsConfiguration
{
    public AdsGroupConfig DefaultAdsGroupConfig { get; init; }
    public TournamentGroupConfig DefaultTournamentGroupConfig { get; init; }
    public WelcomePushGroupConfig? DefaultWelcomePushGroupConfig { get; init; }
    public MiscGroupConfig? DefaultMiscGroupConfig { get; init; }
    public IReadOnlyDictionary<string, AdsGroupConfig>? AdsGroup { get; init; }
    public IReadOnlyDictionary<string, TournamentGroupConfig>? TournamentsGroup { get; init; }
    public IReadOnlyDictionary<string, WelcomePushGroupConfig>? WelcomePushGroup { get; init; }
    public IReadOnlyDictionary<string, MiscGroupConfig>? MiscGroup { get; init; }
}
