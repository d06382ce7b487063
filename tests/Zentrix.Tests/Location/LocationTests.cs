using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Platform;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Sessions.Storage;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;
using static Velkor.Zentrix.Location.LocationCheckStatus;
using static Velkor.Zentrix.Location.LocationCheckType;

namespace Zentrix.Tests.Location;

public sealed class LocationTests : IDisposable
{
    const string ByIp = "geocoding/geoip";
    const string ByPosition = "geocoding/lookup";

    static readonly Fault Blacklisted = Fault.Answer(
        """{"success": true, "result": {"blacklisted": true, "method": "ip", "address": {"country": "AQ", "region": "South Pole"}}}""");

    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly TestAnalytics _analytics = new();
    readonly PrefsKeyValueStorage _storage = new();
    readonly ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> _check = new();
    readonly ReactiveEvent<Action> _failed = new();
    readonly List<LocationCheckStatus> _answers = [];
    readonly LocationEntity _location;
    bool _takesCareOfIdentity;

    public LocationTests()
    {
        _page = new(_game);
        _storage.SetUserId("me");
        _location = new(new()
        {
            viewTemplate = _page.UiBuilderCtx.ContentStorage.UIViews.LocationCheckView,
            locationApiHost = _game.Url,
            authData = _game.SignUp(),
            checkLocationWithCallbackEvent = _check,
            showNoInternetConnectionScreenEvent = _failed,
            keyValueStorage = _storage,
            analytics = _analytics.Service,
            UiBuilderCtx = _page.UiBuilderCtx,
            identityRefused = () => _takesCareOfIdentity,
        });
    }

    [Fact]
    public void A_player_in_the_wrong_place_goes_on_as_soon_as_he_is_elsewhere()
    {
        _game.Faults.Next(ByIp, Blacklisted, Blacklisted);
        Check(BY_IP, isHardCheck: true);
        Assert.Equal("check_location source=test result=blocked country=AQ region=\"South Pole\" event_category=user", Reports().Single());
        Assert.False(Screen!.ButtonsContainer.Active);

        Return();
        AwaitReports(2);
        Assert.Equal([BLOCKED], _answers);
        Assert.NotNull(Screen);

        Return();
        AwaitReports(3);
        Assert.Equal([BLOCKED, ALLOWED], _answers);
        Assert.Null(Screen);
    }

    [Fact]
    public void A_player_who_hides_his_position_is_led_to_the_settings()
    {
        WriteSettings("""{"IsAllowed": false}""");
        Check(BY_IP_WITH_GEO, isHardCheck: false);
        Assert.IsNotType<LocationNotAllowWithSettingsScreenView>(Screen);
        _page.Tap("Close");
        Assert.Null(Screen);

        Check(BY_IP_WITH_GEO, isHardCheck: false);
        _page.Tap("Open settings");
        Assert.EndsWith("location.json", _page.Game.Device.OpenedAddresses.Single());

        WriteSettings("""{"IsAllowed": true, "Latitude": 51.5, "Longitude": -0.1}""");
        Return();
        AwaitReports(3);
        Assert.Null(Screen);
        // What he wanted to do is over by now.
        Assert.Equal([GEO_ACCESS_DENIED, GEO_ACCESS_DENIED], _answers);
        Assert.Contains("result=allowed method=coordinates latitude=51.5 longitude=-0.1", Reports().Last());
    }

    [Theory]
    [InlineData("""{"Latitude": null}""", 20)]
    [InlineData("damaged", 0)]
    public void Without_a_position_there_is_no_game_for_money(string settings, double wait)
    {
        WriteSettings(settings);
        var start = App.Clock.Time;
        Check(BY_IP_WITH_GEO, isHardCheck: false);
        Assert.Equal([GEO_ACCESS_DENIED], _answers);
        Assert.InRange(App.Clock.Time - start, wait, wait + 2);
        Assert.Equal(LocationStatus.Stopped, App.Device.Location.Status);
    }

    [Fact]
    public void What_the_server_fails_at_can_be_tried_again()
    {
        var refused = Fault.Answer("""{"success": false, "error": {"code": "token_invalid"}}""");
        _game.Faults.Next(ByPosition, refused);
        var failures = 0;
        _failed.Subscribe(retry =>
        {
            failures++;
            retry!();
        });
        Check(BY_IP_WITH_GEO, isHardCheck: false);
        Assert.Equal((1, ALLOWED), (failures, _answers.Single()));

        _takesCareOfIdentity = true;
        _game.Faults.Next(ByIp, refused);
        _check.Notify(new("test", BY_IP, true), _answers.Add);
        Check(BY_IP, isHardCheck: true);
        Assert.Equal((1, 2), (failures, _answers.Count));
    }

    public void Dispose()
    {
        _location.Dispose();
        _storage.Dispose();
        _analytics.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    LocationScreenView? Screen => _page.Root.Find<LocationScreenView>();

    static string[] Reports() => [.. TestAnalytics.Sent().Where(sent => sent.StartsWith("check_location"))];

    static void WriteSettings(string text) => File.WriteAllText(Path.Combine(App.Storage.Root, "location.json"), text);

    void Check(LocationCheckType type, bool isHardCheck)
    {
        var answered = new TaskCompletionSource();
        _check.Notify(new("test", type, isHardCheck), status =>
        {
            _answers.Add(status);
            answered.TrySetResult();
        });
        _game.Await(answered.Task);
        _page.Game.Run(1);
    }

    /// <summary>Turns to another program and back.</summary>
    void Return()
    {
        foreach (var hasFocus in new[] { false, true })
        {
            _page.Game.HasFocus = hasFocus;
            _page.Game.Run(3);
        }
    }

    void AwaitReports(int count)
    {
        for (var tries = 0; Reports().Length < count && tries < 1000; tries++)
        {
            _page.Game.Frame();
            Thread.Sleep(1);
        }
        _page.Game.Run(1);
        Assert.Equal(count, Reports().Length);
    }
}
