namespace Velkor.Zentrix.Config;

/// <summary>The remote configuration's keys, each with the group that counts when the key is absent.</summary>
public sealed class RemoteConfigSettings
{
    public string tournamentConfigKey { get; init; } = "TournamentConfig";
    public string tournamentDefaultValue { get; init; } = "Default";
    public string adsConfigKey { get; init; } = "AdsConfig";
    public string adsConfigDefaultValue { get; init; } = "Default";
    public string dailyBonusKey { get; init; } = "DailyBonusConfig";
    public string dailyBonusKeyDefaultValue { get; init; } = "Default";
    public string welcomePushConfigKey { get; init; } = "WelcomePushConfig";
    public string welcomePushConfigDefaultValue { get; init; } = "Default";
    public string miscConfigKey { get; init; } = "MiscConfig";
    public string miscConfigDefaultValue { get; init; } = "Default";
    public string dailyQuestConfigKey { get; init; } = "DailyQuestConfig";
    public string dailyQuestConfigDefaultValue { get; init; } = "Default";
}
