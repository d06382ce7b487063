/*
 * Tests how a player's A/B groups, read from remote config, are matched with the group settings in
 * the global configuration. The remote values come from a JSON file written into the game's
 * storage and loaded by the real remote config service. AbGroupConfigPm then writes the chosen
 * group names and settings into the observables of its context and reports some of them to
 * analytics. The test reads both the observables and the event log.
 */
using Newtonsoft.Json;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Config;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Config;

public sealed class AbGroupConfigTests
{
    [Fact]
    public void A_player_gets_the_settings_of_known_groups_only()
    {
        using var game = new Headless();
        using var analytics = new TestAnalytics();
        var file = Path.Combine(App.Storage.Root, "remote.json");
        // The three values cover different cases: tournament "B" has no settings below, ads "A"
        // has some, and "Rich" is a daily bonus name with no settings to look up. Misc is left out
        // altogether.
        File.WriteAllText(file, JsonConvert.SerializeObject(new { TournamentConfig = "B", AdsConfig = "A", DailyBonusConfig = "Rich" }));
        var isReady = new ObservableValue<bool>();
        // Loading finishes over several frames, so the loop below runs the game until
        // RepositoryInitialized turns true. Without it the groups could be read before they are
        // there.
        using var remote = new FirebaseRemoteConfigService(new()
        {
            RemoteConfig = new FileRemoteConfig(file),
            CacheExpiration = default,
            ShowNoInternetConnectionScreenEvent = new(),
            FirebaseInitialized = new ObservableValue<bool>(true),
            RepositoryInitialized = isReady,
        });
        while (!isReady.Value) game.Frame();

        // Each pair holds the settings of group "A" and those for everybody else, so the
        // assertions can tell which one was picked.
        var (ads, everybodysAds) = (new AdsGroupConfig { inGame = new(AdPlacementType.banner, 1, 0) }, new AdsGroupConfig());
        var (tournament, everybodysTournament) = (new TournamentGroupConfig { ID = "a" }, new TournamentGroupConfig { ID = "everybody" });
        var misc = new MiscGroupConfig(new(enabled: true), new(minAmount: 5));
        var groups = new AbGroupsConfiguration
        {
            defaultAdsGroupConfig = everybodysAds,
            defaultTournamentGroupConfig = everybodysTournament,
            adsGroup = new Dictionary<string, AdsGroupConfig> { ["A"] = ads },
            tournamentsGroup = new Dictionary<string, TournamentGroupConfig> { ["A"] = tournament },
            miscGroup = new Dictionary<string, MiscGroupConfig> { ["Default"] = misc },
        };
        var ctx = new AbGroupConfigPm.Ctx
        {
            globalConfiguration = new ObservableValue<GlobalConfiguration?>(new("", "", null, groups, [])),
            coreTournamentAbTestGroup = new(),
            coreAdsAbTestGroup = new(),
            tournamentAbGroupConfig = new(),
            adsAbGroupConfig = new(),
            miscAbGroupConfig = new(),
            dailyBonusAbTestGroup = new(),
            welcomePushAbTestGroup = new(),
            miscAbTestGroup = new(),
            dailyQuestAbTestGroup = new(),
            firebaseRemoteConfigService = remote,
            remoteConfigSettings = new(),
            analytics = analytics.Service,
        };
        // No frame runs between this line and the assertions, so the constructor itself must fill
        // the observables.
        using var pm = new AbGroupConfigPm(ctx);

        // "B" is unknown, so both the name and the settings fall back to the default. The player
        // is then reported as "Default", not as "B".
        Assert.Equal(("Default", everybodysTournament), (ctx.coreTournamentAbTestGroup.Value, ctx.tournamentAbGroupConfig.Value));
        Assert.Equal(("A", ads), (ctx.coreAdsAbTestGroup.Value, ctx.adsAbGroupConfig.Value));
        // With no remote value the name is "Default", and since the misc groups have an entry of
        // that name, its settings are used. No separate default for misc is set here.
        Assert.Equal(("Default", misc), (ctx.miscAbTestGroup.Value, ctx.miscAbGroupConfig.Value));
        Assert.Equal("Rich", ctx.dailyBonusAbTestGroup.Value);
        // The tournament segment is logged after the fallback and before the ads one. The misc and
        // daily bonus groups add no event with the ab_ prefix.
        Assert.Equal(["ab_core_tournament segment=Default event_category=system", "ab_ads segment=A event_category=system"], TestAnalytics.Sent().Where(sent => sent.StartsWith("ab_")));
    }
}
