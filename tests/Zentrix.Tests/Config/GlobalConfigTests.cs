/*
 * Tests GlobalConfigPm, which fetches the global configuration when an update event is raised and
 * puts it into an observable. The event carries an optional callback that hears whether a
 * configuration is available. The Update helper raises the event and waits for that answer, after
 * which the tests look at the observable. Replies come from a local server, or from a fault
 * planted for the next config/global request.
 */
using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Config;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Config;

public sealed class GlobalConfigTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly ObservableValue<GlobalConfiguration?> _configuration = new();
    readonly ReactiveEvent<Action<bool>?> _update = new();
    readonly GlobalConfigPm _pm;

    public GlobalConfigTests() => _pm = new(new()
    {
        configuration = _configuration,
        updateConfigurationTrigger = _update,
        updateConfigurationOverTime = new ObservableValue<bool>(true),
        apiClient = new(_game.Url, _game.SignUp()),
    });

    [Fact]
    public void The_player_gets_the_server_s_settings()
    {
        Assert.True(Update());

        var configuration = _configuration.Value!;
        var groups = configuration.abGroupsConfiguration;
        Assert.Equal("main", configuration.tierId);
        Assert.Equal(["paypal", "pix"], configuration.paymentMethods);
        Assert.Equal(new(AdPlacementType.interstitial, 1, 3), groups.defaultAdsGroupConfig.beforeGame);
        Assert.Equal((true, -1), (groups.defaultTournamentGroupConfig.IsAdsTournamentsVisible, groups.defaultTournamentGroupConfig.ActiveParticipationsLimit));
        Assert.True(groups.defaultMiscGroupConfig is { rateUs.enabled: true, withdraw.minAmount: > 0 });
        Assert.Empty(groups.tournamentsGroup!);
    }

    [Fact]
    public void Start_up_hears_whether_there_is_a_configuration_at_all()
    {
        // Nothing has been loaded yet, so after this unusable reply there is no configuration and
        // the answer is false.
        _game.Faults.Next("config/global", Fault.Answer("{}"));
        Assert.False(Update());

        // The callback may be null, and an update without one must not fail.
        _update.Notify(null);
        Assert.True(Update());

        var known = _configuration.Value;
        // The misc settings lack their withdraw part, so this reply is rejected. The answer is
        // still true because the earlier configuration is kept: it tells whether there is a
        // configuration, not whether this request succeeded.
        _game.Faults.Next("config/global", Fault.Answer("""{"success": true, "result": {"ab": {"default": {"misc": {"rate_us": {"enabled": true}}}}}}"""));
        Assert.True(Update());
        Assert.Same(known, _configuration.Value);
    }

    [Fact]
    public void What_the_server_leaves_out_stays_empty()
    {
        // "Rewarded" is read as empty and "banner" as banner. Misc and the ads groups are left
        // out, and they must stay null instead of being filled with made-up settings.
        _game.Faults.Next("config/global", Fault.Answer("""
            {"success": true, "result": {"ab": {
                "default": {"ad": {"before_game": {"type": "Rewarded"}, "in_game": {"type": "banner"}, "after_game": {}}},
                "groups": {"tournament": {"A": {"id": "a"}}}}}}
            """));
        Assert.True(Update());

        var groups = _configuration.Value!.abGroupsConfiguration;
        Assert.Equal(
            (AdPlacementType.empty, AdPlacementType.banner),
            (groups.defaultAdsGroupConfig.beforeGame.type, groups.defaultAdsGroupConfig.inGame.type));
        // The group has an entry without divisions and gets [0]; the default tournament has no
        // entry at all, so its divisions are null.
        Assert.Equal([0], groups.tournamentsGroup!["A"].MatchmakingDivisions!);
        Assert.Null(groups.defaultTournamentGroupConfig.MatchmakingDivisions);
        Assert.Null(groups.defaultMiscGroupConfig);
        Assert.Null(groups.adsGroup);
    }

    /// <summary>
    /// Covers one hidden version that matches the running one and two that don't. Only the match
    /// hides the tournaments.
    /// </summary>
    [Theory]
    [InlineData("{0}.{1}.{2}.99", false)]
    [InlineData("{0}.{1}.{3}", true)]
    [InlineData("0", true)]
    public void Tournaments_with_advertisements_are_hidden_by_version(string hiddenVersion, bool isVisible)
    {
        // The version is put in by text replacement, since the braces of the JSON would clash with
        // string formatting.
        _game.Faults.Next("config/global", Fault.Answer(
            """{"success": true, "result": {"ab": {"default": {"tournament": {"hidden_ads_versions": ["VERSION"]}}}}}"""
                .Replace("VERSION", RunningVersion.In(hiddenVersion))));
        Assert.True(Update());
        Assert.Equal(isVisible, _configuration.Value!.abGroupsConfiguration.defaultTournamentGroupConfig.IsAdsTournamentsVisible);
    }

    /// <summary>
    /// The model goes first, while the server its client talks to is still there.
    /// </summary>
    public void Dispose()
    {
        _pm.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// Raises one update and runs the game until it is answered. SetResult throws when called
    /// twice, so the callback may be invoked only once per update. Any fault has to be planted
    /// before this call.
    /// </summary>
    bool Update()
    {
        var answer = new TaskCompletionSource<bool>();
        _update.Notify(answer.SetResult);
        return _game.Await(answer.Task);
    }
}
