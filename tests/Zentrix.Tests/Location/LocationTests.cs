using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Platform;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Location;

public sealed class LocationTests : IDisposable
{
    const string ByIp = "geocoding/geoip";
    const string ByPosition = "geocoding/lookup";

    static readonly Fault Blacklisted = Fault.Respond(
        """{"success": true, "result": {"blacklisted": true, "method": "ip", "address": {"country": "AQ", "region": "South Pole"}}}""");

    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly LocationGate _gate;

    public LocationTests()
    {
        _test = new(_online);
        _gate = _test.Session.Own(new LocationGate(_test.Session));
    }

    [Fact]
    public void A_blocked_player_can_continue_once_the_location_is_allowed()
    {
        _online.Faults.Next(ByIp, Blacklisted, Blacklisted);
        var allowed = _gate.WaitUntilIpAllowedAsync("test");
        AwaitReports(1);
        Assert.Equal("check_location source=test result=blocked country=AQ region=\"South Pole\" event_category=user", Reports().Single());
        _test.SaveScreenshot("location-rejected-hard-English");
        Assert.False(Screen!.GoBack());

        // A screen that can be closed doesn't replace it.
        WriteSettings("""{"IsAllowed": false}""");
        Assert.False(_online.Await(_gate.IsDeviceLocationAllowedAsync("test")));
        Assert.False(Screen!.GoBack());

        Return();
        AwaitReports(3);
        Assert.False(allowed.IsCompleted);
        Assert.NotNull(Screen);

        Return();
        AwaitReports(4);
        Assert.True(allowed.IsCompletedSuccessfully);
        Assert.Null(Screen);
    }

    [Fact]
    public void A_player_who_hides_their_position_is_led_to_the_settings()
    {
        WriteSettings("""{"IsAllowed": false}""");
        Assert.False(_online.Await(_gate.IsDeviceLocationAllowedAsync("test")));
        _test.Game.Run(1);
        _test.Tap("Close");
        Assert.Null(Screen);
        Return();
        Assert.Single(Reports());

        Assert.False(_online.Await(_gate.IsDeviceLocationAllowedAsync("test")));
        _test.Game.Run(1);
        _test.Tap("Open settings");
        Assert.EndsWith("location.json", _test.Game.Device.OpenedUrls.Single());

        WriteSettings("""{"IsAllowed": true, "Latitude": 51.5, "Longitude": -0.1}""");
        Return();
        AwaitReports(3);
        Assert.Null(Screen);
        Assert.Contains("result=allowed method=coordinates latitude=51.5 longitude=-0.1", Reports().Last());
    }

    [Fact]
    public void A_late_recheck_doesnt_reopen_a_closed_location_screen()
    {
        _online.Faults.Always(ByPosition, Blacklisted);
        Assert.False(_online.Await(_gate.IsDeviceLocationAllowedAsync("test")));
        _test.Game.Run(1);
        // The location is checked again, but the player doesn't wait for the response.
        Return(until: () => App.Lifecycle.HasFocus.Value);
        for (var frame = 0; frame < 4; frame++) _test.Game.Frame();
        _test.Tap("Close");
        AwaitReports(2);
        Assert.Null(Screen);
    }

    [Fact]
    public void Returning_to_the_window_during_a_game_rechecks_the_location_after_it()
    {
        _gate.RecheckOnFocus();
        using (_test.Services.Enter(AppState.Game)) Return();
        Assert.DoesNotContain("application_focused", File.ReadAllText(TestAnalytics.LogFile));
        AwaitReports(1);
        Assert.Contains("source=application_focused result=allowed", Reports().Single());
    }

    [Theory]
    [InlineData("""{"Latitude": null}""", 20)]
    [InlineData("damaged", 0)]
    public void Games_for_money_are_blocked_without_a_position(string settings, double wait)
    {
        WriteSettings(settings);
        var start = App.Clock.Time;
        Assert.False(_online.Await(_gate.IsDeviceLocationAllowedAsync("test")));
        Assert.Contains("result=geo_access_denied", Reports().Single());
        Assert.InRange(App.Clock.Time - start, wait, wait + 2);
        Assert.Equal(LocationStatus.Stopped, App.Device.Location.Status);
        Assert.Equal(wait > 0, _test.Game.Sees("Open settings"));
    }

    [Fact]
    public void A_failed_location_check_can_be_retried_unless_the_token_is_rejected()
    {
        _online.Faults.Next(ByPosition, Fault.Respond("{}"));
        var isAllowed = _gate.IsDeviceLocationAllowedAsync("test");
        _online.WaitUntil(() => _test.Root.Find<InternalErrorScreen>() is not null);
        _test.Game.Run(1);
        _test.Tap("Try again");
        Assert.True(_online.Await(isAllowed));

        _test.Menu.Dispose();
        _online.Faults.Next(ByIp, Fault.Respond("""{"success": false, "error": {"code": "token_invalid"}}"""));
        Assert.True(Session.IsTokenRejected(Assert.ThrowsAny<Exception>(() => _online.Await(_gate.WaitUntilIpAllowedAsync("test")))));
    }

    [Theory, InEveryLanguage]
    public void The_location_screens_show_no_untranslated_terms(string language)
    {
        Translations.Language = language;
        WriteSettings("""{"IsAllowed": false}""");
        foreach (var name in new[] { "not-allowed", "settings" })
        {
            _online.Await(_gate.IsDeviceLocationAllowedAsync("test"));
            _test.SaveScreenshot($"location-{name}-{language}");
        }
        WriteSettings("{}");
        _online.Faults.Next(ByPosition, Blacklisted);
        _online.Await(_gate.IsDeviceLocationAllowedAsync("test"));
        _test.SaveScreenshot($"location-rejected-{language}");
    }

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }

    LocationScreen? Screen => _test.Root.Find<LocationScreen>();

    static LocationScreen Example() => new("blocked", "Location.Rejected", "");

    static string[] Reports() => [.. TestAnalytics.Sent().Where(sent => sent.StartsWith("check_location"))];

    static void WriteSettings(string text) => File.WriteAllText(Path.Combine(App.Storage.Root, "location.json"), text);

    /// <summary>Switches to another program and back.</summary>
    void Return(Func<bool>? until = null)
    {
        _test.Game.HasFocus = false;
        _test.Game.Run(3);
        _test.Game.HasFocus = true;
        if (until is null) _test.Game.Run(3);
        else _online.WaitUntil(until);
    }

    void AwaitReports(int count)
    {
        _online.WaitUntil(() => Reports().Length >= count);
        _test.Game.Run(1);
        Assert.Equal(count, Reports().Length);
    }
}
