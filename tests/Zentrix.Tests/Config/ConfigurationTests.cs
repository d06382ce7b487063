/*
 * Tests loading the global configuration from a local server and choosing the player's settings
 * from it. The constructor starts an online game and a session, loads the A/B group names from a
 * JSON file, and hands both to the Configuration under test. Tests either load what the server
 * really answers or plant a faked reply for the next config/global request. They then read the
 * parsed configuration and the settings picked for the player's groups.
 */
using LocalServer;
using Newtonsoft.Json;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Config;

public sealed class ConfigurationTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly Configuration _configuration;

    public ConfigurationTests()
    {
        _test = new(_online);
        // App.Storage.Root is read only after the online game and the session exist. The file puts
        // the player in tournament group "B", ads group "A" and daily bonus group "Rich"; the
        // tests below rely on these names.
        var groups = Path.Combine(App.Storage.Root, "remote.json");
        File.WriteAllText(groups, JsonConvert.SerializeObject(new { TournamentConfig = "B", AdsConfig = "A", DailyBonusConfig = "Rich" }));
        var remote = new FirebaseRemoteConfigService(new FileRemoteConfig(groups), TimeSpan.Zero, new ObservableValue<bool>(true));
        // The groups are loaded before the configuration is created, so each test starts with
        // known group names.
        _online.Await(remote.LoadAsync());
        _configuration = new(_test.Session, remote);
    }

    [Fact]
    public void The_configuration_is_loaded_from_the_server()
    {
        Load();

        var groups = _configuration.Global.Value!.AbGroupsConfiguration;
        Assert.Equal("main", _configuration.Global.Value.TierId);
        Assert.Equal(["paypal", "pix"], _configuration.Global.Value.PaymentMethods);
        Assert.Equal(new(AdType.Interstitial, 1, 3), groups.DefaultAdsGroupConfig.BeforeGame);
        Assert.Equal((true, -1), (groups.DefaultTournamentGroupConfig.IsAdsTournamentsVisible, groups.DefaultTournamentGroupConfig.ActiveParticipationsLimit));
        Assert.True(groups.DefaultMiscGroupConfig is { RateUs.Enabled: true, Withdraw.MinAmount: > 0 });
        Assert.Empty(groups.TournamentsGroup!);
    }

    [Fact]
    public void A_failed_first_load_throws_and_later_failures_keep_the_last_configuration()
    {
        // With no earlier configuration to fall back on, a reply without a result has to surface
        // as an exception.
        _online.Faults.Next("config/global", Fault.Respond("{}"));
        Assert.Throws<ApiResonseException>(Load);
        Load();

        var previous = _configuration.Global.Value;
        // This reply claims success, but its misc settings lack the withdraw part, and it must be
        // treated as a failed load.
        _online.Faults.Next("config/global", Fault.Respond("""{"success": true, "result": {"ab": {"default": {"misc": {"rate_us": {"enabled": true}}}}}}"""));
        // Three minutes are enough for a periodic reload to meet the faked reply. It must leave
        // the very same object in place, and a later reload must still replace it.
        _online.Advance(minutes: 3);
        Assert.Same(previous, _configuration.Global.Value);
        _online.WaitUntil(() => _configuration.Global.Value != previous);
    }

    [Fact]
    public void Settings_missing_from_the_response_get_default_values()
    {
        // "Rewarded" comes out as Empty, while lower-case "banner" is recognised as Banner.
        Load("""
            "default": {"ad": {"before_game": {"type": "Rewarded"}, "after_game": {"type": "banner"}}},
            "groups": {"tournament": {"A": {"id": "a"}}}
            """);

        var groups = _configuration.Global.Value!.AbGroupsConfiguration;
        Assert.Equal((AdType.Empty, AdType.Banner), (_configuration.Ads.BeforeGame.Type, _configuration.Ads.AfterGame.Type));
        // A tournament entry that is present but has no divisions gets [0]. Where the default
        // tournament is missing altogether, the divisions stay null.
        Assert.Equal([0], groups.TournamentsGroup!["A"].MatchmakingDivisions!);
        Assert.Null(_configuration.Tournaments.MatchmakingDivisions);
        Assert.Null(_configuration.Misc);
    }

    [Fact]
    public void Players_in_unknown_test_groups_get_the_default_settings()
    {
        Load("""
            "default": {"tournament": {"ids": ["everybody"]}},
            "groups": {
                "ad": {"A": {"before_game": {}, "after_game": {"type": "banner", "count": 1}}},
                "tournament": {"A": {"id": "a"}},
                "misc": {"Default": {"rate_us": {"enabled": true}, "withdraw": {"min_amount": 5}}}
            }
            """);

        // The player's "B" is not among the tournament groups, so name and settings both fall back
        // to the default. Ads group "A" exists and is used. Misc has no remote value, so "Default"
        // is looked up and found among the groups.
        Assert.Equal(("Default", "everybody"), (_configuration.TournamentGroup, Assert.Single(_configuration.Tournaments.Ids!)));
        Assert.Equal(("A", 1u), (_configuration.AdsGroup, _configuration.Ads.AfterGame.Count));
        Assert.Equal(("Default", 5), (_configuration.MiscGroup, _configuration.Misc!.Withdraw.MinAmount));
        Assert.Equal("Rich", _configuration.DailyBonusGroup);
    }

    /// <summary>
    /// A hidden version matters only when it matches the running one: the first pattern hides the
    /// tournaments, the other two leave them visible.
    /// </summary>
    [Theory]
    [InlineData("{0}.{1}.{2}.99", false)]
    [InlineData("{0}.{1}.{3}", true)]
    [InlineData("0", true)]
    public void Tournaments_with_ads_are_hidden_by_version(string hiddenVersion, bool isVisible)
    {
        // The space after the opening quotes is needed, because a raw string can't start with a
        // quote on the same line as its delimiter.
        Load(""" "default": {"tournament": {"hidden_ads_versions": ["VERSION"]}} """.Replace("VERSION", RunningVersion.In(hiddenVersion)));
        Assert.Equal(isVisible, _configuration.Tournaments.IsAdsTournamentsVisible);
    }

    /// <summary>
    /// Disposed in reverse order of creation, as the configuration uses the session and the session
    /// uses the online game.
    /// </summary>
    public void Dispose()
    {
        _configuration.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    void Load() => _online.Await(_configuration.LoadAsync());

    /// <summary>
    /// Takes the members of the "ab" object without its outer braces. The reply is planted first
    /// because it applies to the next request only; a later reload gets the server's own answer.
    /// </summary>
    void Load(string groups)
    {
        _online.Faults.Next("config/global", Fault.Respond("""{"success": true, "result": {"ab": {GROUPS}}}""".Replace("GROUPS", groups)));
        Load();
    }
}
