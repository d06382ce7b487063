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
    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly Configuration _configuration;

    public ConfigurationTests()
    {
        _page = new(_game);
        var groups = Path.Combine(App.Storage.Root, "remote.json");
        File.WriteAllText(groups, JsonConvert.SerializeObject(new { TournamentConfig = "B", AdsConfig = "A", DailyBonusConfig = "Rich" }));
        var remote = new FirebaseRemoteConfigService(new FileRemoteConfig(groups), TimeSpan.Zero, new ObservableValue<bool>(true));
        _game.Await(remote.LoadAsync());
        _configuration = new(_page.Session, remote);
    }

    [Fact]
    public void The_player_gets_the_server_s_settings()
    {
        Load();

        var groups = _configuration.Global.Value!.AbGroupsConfiguration;
        Assert.Equal("main", _configuration.Global.Value.TierId);
        Assert.Equal(["paypal", "pix"], _configuration.Global.Value.PaymentMethods);
        Assert.Equal(new(AdvertisementType.Interstitial, 1, 3), groups.DefaultAdsGroupConfig.BeforeGame);
        Assert.Equal((true, -1), (groups.DefaultTournamentGroupConfig.IsAdsTournamentsVisible, groups.DefaultTournamentGroupConfig.ActiveParticipationsLimit));
        Assert.True(groups.DefaultMiscGroupConfig is { RateUs.Enabled: true, Withdraw.MinAmount: > 0 });
        Assert.Empty(groups.TournamentsGroup!);
    }

    [Fact]
    public void A_failed_first_load_throws_and_later_failures_keep_the_last_configuration()
    {
        _game.Faults.Next("config/global", Fault.Answer("{}"));
        Assert.Throws<ApiResonseException>(Load);
        Load();

        var known = _configuration.Global.Value;
        _game.Faults.Next("config/global", Fault.Answer("""{"success": true, "result": {"ab": {"default": {"misc": {"rate_us": {"enabled": true}}}}}}"""));
        _game.Advance(minutes: 3);
        Assert.Same(known, _configuration.Global.Value);
        _game.WaitUntil(() => _configuration.Global.Value != known);
    }

    [Fact]
    public void Settings_missing_from_the_reply_get_default_values()
    {
        Load("""
            "default": {"ad": {"before_game": {"type": "Rewarded"}, "after_game": {"type": "banner"}}},
            "groups": {"tournament": {"A": {"id": "a"}}}
            """);

        var groups = _configuration.Global.Value!.AbGroupsConfiguration;
        Assert.Equal((AdvertisementType.Empty, AdvertisementType.Banner), (_configuration.Ads.BeforeGame.Type, _configuration.Ads.AfterGame.Type));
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

        Assert.Equal(("Default", "everybody"), (_configuration.TournamentGroup, Assert.Single(_configuration.Tournaments.Ids!)));
        Assert.Equal(("A", 1u), (_configuration.AdsGroup, _configuration.Ads.AfterGame.Count));
        Assert.Equal(("Default", 5), (_configuration.MiscGroup, _configuration.Misc!.Withdraw.MinAmount));
        Assert.Equal("Rich", _configuration.DailyBonusGroup);
    }

    [Theory]
    [InlineData("{0}.{1}.{2}.99", false)]
    [InlineData("{0}.{1}.{3}", true)]
    [InlineData("0", true)]
    public void Tournaments_with_advertisements_are_hidden_by_version(string hiddenVersion, bool isVisible)
    {
        Load(""" "default": {"tournament": {"hidden_ads_versions": ["VERSION"]}} """.Replace("VERSION", RunningVersion.In(hiddenVersion)));
        Assert.Equal(isVisible, _configuration.Tournaments.IsAdsTournamentsVisible);
    }

    public void Dispose()
    {
        _configuration.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    void Load() => _game.Await(_configuration.LoadAsync());

    void Load(string groups)
    {
        _game.Faults.Next("config/global", Fault.Answer("""{"success": true, "result": {"ab": {GROUPS}}}""".Replace("GROUPS", groups)));
        Load();
    }
}
