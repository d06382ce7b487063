using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>Takes the server's answer apart.</summary>
static class GlobalConfigReading
{
    public static GlobalConfiguration Read(this GlobalConfigGetResponseData response) =>
        new(response.tierId, Read(response.ab?.@default, response.ab?.groups), response.paymentMethods ?? []);

    static AbGroupsConfiguration Read(GlobalConfigDefaultResponse? common, GlobalConfigGroupsResponse? groups) => new()
    {
        defaultAdsGroupConfig = common?.ad is { } ads ? Read(ads) : default,
        defaultTournamentGroupConfig = common?.tournament is { } tournament ? Read(tournament) : default,
        defaultWelcomePushGroupConfig = common?.welcomePush is { } welcomePush ? Read(welcomePush) : null,
        defaultMiscGroupConfig = common?.misc is { } misc ? Read(misc) : null,
        adsGroup = groups?.ad?.ToDictionary(group => group.Key, group => Read(group.Value)),
        tournamentsGroup = groups?.tournament?.ToDictionary(group => group.Key, group => Read(group.Value)),
        welcomePushGroup = groups?.welcomePush?.ToDictionary(group => group.Key, group => Read(group.Value)),
        miscGroup = groups?.misc?.ToDictionary(group => group.Key, group => Read(group.Value)),
    };

    static AdsGroupConfig Read(GlobalConfigAdsConfigResponse ads) => new(Read(ads.beforeGame), Read(ads.afterGame));

    static AdPlacementConfig Read(AdPlacementConfigResponse placement) =>
        new(ReadPlacementType(placement.type), placement.count, placement.gamesCount);

    static AdPlacementType ReadPlacementType(string? type) => type switch
    {
        "banner" => AdPlacementType.banner,
        "interstitial" => AdPlacementType.interstitial,
        "rewarded" => AdPlacementType.rewarded,
        _ => AdPlacementType.empty,
    };

    static TournamentGroupConfig Read(GlobalConfigTournamentResponse tournament) => new()
    {
        Ids = tournament.ids,
        IsAdsTournamentsVisible = !IsThisVersionAmong(tournament.hiddenAdsVersions ?? []),
        ActiveParticipationsLimit = tournament.activeParticipationLimit,
        MatchmakingDivisions = tournament.matchmakingDivisions ?? [0],
    };

    static WelcomePushGroupConfig Read(GlobalConfigWelcomePushResponse push) => new(push.enabled, push.delayBetween, push.pushLocalizeKeys ?? []);

    static MiscGroupConfig Read(GlobalConfigMiscConfigResponse misc) => new(new(misc.rateUs.enabled), new(misc.withdraw.minAmount));

    static bool IsThisVersionAmong(IEnumerable<string> versions) => versions.Select(FirstThreePieces).Contains(FirstThreePieces(new AppMetadata().Version));

    // What is missing counts as zero.
    static string FirstThreePieces(string version) => string.Join('.', $"{version}.0.0".Split('.').Take(3));
}
