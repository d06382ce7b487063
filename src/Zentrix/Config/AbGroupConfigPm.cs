using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Config;

/// <summary>Puts the player into the groups that something is being tried out with; they stay the same until the next sign-in.</summary>
public sealed class AbGroupConfigPm : BaseDisposable
{
    public readonly record struct Ctx
    {
        /// <summary>Must have been loaded.</summary>
        public required ReadOnlyObservableValue<GlobalConfiguration?> globalConfiguration { get; init; }

        public required ObservableValue<string?> coreTournamentAbTestGroup { get; init; }
        public required ObservableValue<string?> coreAdsAbTestGroup { get; init; }
        public required ObservableValue<TournamentGroupConfig> tournamentAbGroupConfig { get; init; }
        public required ObservableValue<AdsGroupConfig> adsAbGroupConfig { get; init; }
        public required ObservableValue<MiscGroupConfig?> miscAbGroupConfig { get; init; }
        public required ObservableValue<string?> dailyBonusAbTestGroup { get; init; }
        public required ObservableValue<string?> welcomePushAbTestGroup { get; init; }
        public required ObservableValue<string?> miscAbTestGroup { get; init; }
        public required ObservableValue<string?> dailyQuestAbTestGroup { get; init; }
        public required FirebaseRemoteConfigService firebaseRemoteConfigService { get; init; }
        public required RemoteConfigSettings remoteConfigSettings { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
    }

    public AbGroupConfigPm(Ctx ctx)
    {
        var groups = ctx.globalConfiguration.Value!.abGroupsConfiguration;
        var (remote, settings) = (ctx.firebaseRemoteConfigService, ctx.remoteConfigSettings);

        var tournament = remote.GetString(settings.tournamentConfigKey, settings.tournamentDefaultValue);
        (tournament, ctx.tournamentAbGroupConfig.Value) =
            Choose(tournament, groups.tournamentsGroup, settings.tournamentDefaultValue, groups.defaultTournamentGroupConfig);
        ctx.coreTournamentAbTestGroup.Value = tournament;
        ctx.analytics.RemoteConfigTournamentSegment(tournament);

        var ads = remote.GetString(settings.adsConfigKey, settings.adsConfigDefaultValue);
        (ads, ctx.adsAbGroupConfig.Value) = Choose(ads, groups.adsGroup, settings.adsConfigDefaultValue, groups.defaultAdsGroupConfig);
        ctx.coreAdsAbTestGroup.Value = ads;
        ctx.analytics.RemoteConfigAdsSegment(ads);

        var misc = remote.GetString(settings.miscConfigKey, settings.miscConfigDefaultValue);
        ctx.miscAbTestGroup.Value = misc;
        ctx.miscAbGroupConfig.Value = groups.miscGroup?.GetValueOrDefault(misc) ?? groups.defaultMiscGroupConfig;

        ctx.welcomePushAbTestGroup.Value = remote.GetString(settings.welcomePushConfigKey, settings.welcomePushConfigDefaultValue);
        ctx.dailyBonusAbTestGroup.Value = remote.GetString(settings.dailyBonusKey, settings.dailyBonusKeyDefaultValue);
        ctx.dailyQuestAbTestGroup.Value = remote.GetString(settings.dailyQuestConfigKey, settings.dailyQuestConfigDefaultValue);
    }

    /// <summary>A player of a group that the server doesn't know belongs to the default one.</summary>
    static (string Group, T Config) Choose<T>(string group, IReadOnlyDictionary<string, T>? groups, string defaultGroup, T defaultConfig) =>
        groups?.TryGetValue(group, out var config) == true ? (group, config) : (defaultGroup, defaultConfig);
}
