using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>Converts the server's response to a <see cref="GlobalConfiguration"/>.</summary>
static class GlobalConfigReader
{
    public static GlobalConfiguration Read(this GlobalConfigGetResponseData response) =>
        new(response.TierId, Read(response.Ab?.Default, response.Ab?.Groups), response.PaymentMethods ?? []);

    public static AdType ReadAdType(string? type) => type switch
    {
        "banner" => AdType.Banner,
        "interstitial" => AdType.Interstitial,
        "rewarded" => AdType.Rewarded,
        _ => AdType.Empty,
    };

    static AbGroupsConfiguration Read(GlobalConfigDefaultResponse? defaults, GlobalConfigGroupsResponse? groups) => new()
    {
        DefaultAdsGroupConfig = defaults?.Ad is { } ads ? Read(ads) : default,
        DefaultTournamentGroupConfig = defaults?.Tournament is { } tournament ? Read(tournament) : default,
        DefaultWelcomePushGroupConfig = defaults?.WelcomePush is { } welcomePush ? Read(welcomePush) : null,
        DefaultMiscGroupConfig = defaults?.Misc is { } misc ? Read(misc) : null,
        AdsGroup = groups?.Ad?.ToDictionary(group => group.Key, group => Read(group.Value)),
        TournamentsGroup = groups?.Tournament?.ToDictionary(group => group.Key, group => Read(group.Value)),
        WelcomePushGroup = groups?.WelcomePush?.ToDictionary(group => group.Key, group => Read(group.Value)),
        MiscGroup = groups?.Misc?.ToDictionary(group => group.Key, group => Read(group.Value)),
    };

    static AdsGroupConfig Read(GlobalConfigAdsConfigResponse ads) => new(Read(ads.BeforeGame), Read(ads.AfterGame));

    static AdPlacementConfig Read(AdPlacementConfigResponse placement) =>
        new(ReadAdType(placement.Type), placement.Count, placement.GamesCount);

    static TournamentGroupConfig Read(GlobalConfigTournamentResponse tournament) => new()
    {
        Ids = tournament.Ids,
        IsAdsTournamentsVisible = !IsThisVersionAmong(tournament.HiddenAdsVersions ?? []),
        ActiveParticipationsLimit = tournament.ActiveParticipationLimit,
        MatchmakingDivisions = tournament.MatchmakingDivisions ?? [0],
    };

    static WelcomePushGroupConfig Read(GlobalConfigWelcomePushResponse push) => new(push.Enabled, push.DelayBetween, push.PushLocalizeKeys ?? []);

    static MiscGroupConfig Read(GlobalConfigMiscConfigResponse misc) => new(new(misc.RateUs.Enabled), new(misc.Withdraw.MinAmount));

    static bool IsThisVersionAmong(IEnumerable<string> versions) => versions.Select(FirstThreeNumbers).Contains(FirstThreeNumbers(new AppMetadata().Version));

    // Missing numbers count as zero.
    static string FirstThreeNumbers(string version) => string.Join('.', $"{version}.0.0".Split('.').Take(3));
}
