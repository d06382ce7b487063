using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Config;

/// <summary>
/// The player's configuration from the server. The A/B groups are fixed until the next sign-in; everything else is updated regularly.
/// </summary>
public sealed class Configuration(Session session, FirebaseRemoteConfigService remoteConfig) : BaseDisposable
{
    const double MinutesBetweenUpdates = 3;

    readonly ObservableValue<GlobalConfiguration?> _global = new();

    /// <summary>Null until it is loaded for the first time. If an update fails, the last value stays.</summary>
    public IReadOnlyObservableValue<GlobalConfiguration?> Global => _global;

    public TournamentGroupConfig Tournaments { get; private set; }
    public AdsGroupConfig Ads { get; private set; }
    public MiscGroupConfig? Misc { get; private set; }
    public WelcomePushGroupConfig? WelcomePush { get; private set; }

    // The player's A/B groups.
    public string TournamentGroup { get; private set; } = "";
    public string AdsGroup { get; private set; } = "";
    public string MiscGroup { get; private set; } = "";
    public string WelcomePushGroup { get; private set; } = "";
    public string DailyBonusGroup { get; private set; } = "";
    public string DailyQuestGroup { get; private set; } = "";

    public async Task LoadAsync()
    {
        await UpdateAsync();
        ChooseGroups(_global.Value!.AbGroupsConfiguration);
        Own(new PollingTimer(MinutesBetweenUpdates * 60, session.IsInMenu, UpdateAsync));
    }

    async Task UpdateAsync() => _global.Value = (await WhileAlive(session.Server.RequestAsync<GlobalConfigGetResponseData>("config/global"))).Read();

    void ChooseGroups(AbGroupsConfiguration groups)
    {
        var keys = new RemoteConfigSettings();
        (TournamentGroup, Tournaments) =
            Choose(keys.TournamentConfigKey, keys.TournamentDefaultValue, groups.TournamentsGroup, groups.DefaultTournamentGroupConfig);
        session.Analytics.RemoteConfigTournamentSegment(TournamentGroup);
        (AdsGroup, Ads) = Choose(keys.AdsConfigKey, keys.AdsConfigDefaultValue, groups.AdsGroup, groups.DefaultAdsGroupConfig);
        session.Analytics.RemoteConfigAdsSegment(AdsGroup);

        MiscGroup = remoteConfig.GetString(keys.MiscConfigKey, keys.MiscConfigDefaultValue);
        Misc = groups.MiscGroup?.GetValueOrDefault(MiscGroup) ?? groups.DefaultMiscGroupConfig;
        WelcomePushGroup = remoteConfig.GetString(keys.WelcomePushConfigKey, keys.WelcomePushConfigDefaultValue);
        WelcomePush = groups.WelcomePushGroup?.GetValueOrDefault(WelcomePushGroup) ?? groups.DefaultWelcomePushGroupConfig;
        DailyBonusGroup = remoteConfig.GetString(keys.DailyBonusKey, keys.DailyBonusKeyDefaultValue);
        DailyQuestGroup = remoteConfig.GetString(keys.DailyQuestConfigKey, keys.DailyQuestConfigDefaultValue);
    }

    /// <summary>Uses the default group if the server doesn't know the player's group.</summary>
    (string Group, T Config) Choose<T>(string key, string defaultGroup, IReadOnlyDictionary<string, T>? groups, T defaultConfig)
    {
        var group = remoteConfig.GetString(key, defaultGroup);
        return groups?.TryGetValue(group, out var config) == true ? (group, config) : (defaultGroup, defaultConfig);
    }
}
