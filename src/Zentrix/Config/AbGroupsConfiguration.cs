namespace Velkor.Zentrix.Config;

/// <summary>What is being tried out: for each matter the settings of every group, and those of everybody else.</summary>
public sealed class AbGroupsConfiguration
{
    public AdsGroupConfig defaultAdsGroupConfig { get; init; }
    public TournamentGroupConfig defaultTournamentGroupConfig { get; init; }
    public WelcomePushGroupConfig? defaultWelcomePushGroupConfig { get; init; }
    public MiscGroupConfig? defaultMiscGroupConfig { get; init; }
    public IReadOnlyDictionary<string, AdsGroupConfig>? adsGroup { get; init; }
    public IReadOnlyDictionary<string, TournamentGroupConfig>? tournamentsGroup { get; init; }
    public IReadOnlyDictionary<string, WelcomePushGroupConfig>? welcomePushGroup { get; init; }
    public IReadOnlyDictionary<string, MiscGroupConfig>? miscGroup { get; init; }
}
