/*
 * Pairs the name of each remote config entry with the group to assume for it. The properties are
 * init-only, so an object initializer can replace a text but nothing changes it afterwards. Key
 * and default are separate properties, so a new entry needs both.
 */
namespace Velkor.Zentrix.Config;

/// <summary>The keys of the remote config, each with its default group.</summary>
public sealed class RemoteConfigSettings
{
    public string TournamentConfigKey { get; init; } = "TournamentConfig";
    public string TournamentDefaultValue { get; init; } = "Default";
    public string AdsConfigKey { get; init; } = "AdsConfig";
    public string AdsConfigDefaultValue { get; init; } = "Default";
    /// <summary>
    /// The property name lacks "Config", but the key text has it like the others.
    /// </summary>
    public string DailyBonusKey { get; init; } = "DailyBonusConfig";
    public string DailyBonusKeyDefaultValue { get; init; } = "Default";
    public string WelcomePushConfigKey { get; init; } = "WelcomePushConfig";
    public string WelcomePushConfigDefaultValue { get; init; } = "Default";
    public string MiscConfigKey { get; init; } = "MiscConfig";
    public string MiscConfigDefaultValue { get; init; } = "Default";
    public string DailyQuestConfigKey { get; init; } = "DailyQuestConfig";
    public string DailyQuestConfigDefaultValue { get; init; } = "Default";
}
