using System.Runtime.CompilerServices;
using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Startup;

/// <summary>Starts the whole program with its server, with failures at every possible point.</summary>
public sealed class StartupTests
{
    static readonly Fault BlockedLocation = Fault.Respond(
        """{"success": true, "result": {"address": {"country": "XX", "region": "X"}, "blacklisted": true, "method": "ip"}}""");

    public static TheoryData<string> Calls =>
    [
        "config/provision",
        "profile/create",
        "geocoding/geoip",
        "config/global",
        "profile/info",
        "profile/change-avatar",
        "profile/set-version",
        "profile/update-session",
        "game/list",
        "multipass-tournament/participation/active",
        "multipass-tournament/participation/history",
        "multipass-tournament/info",
        "leaderboard/list",
        "leaderboard/rating",
        "leaderboard/result",
        "event/list",
        "trophy-road/participations/active",
        "shop/list",
    ];

    [Fact]
    public void An_address_can_be_copied_if_no_browser_opens_it()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.WaitUntil(() => online.Game.Sees("My games"));
        online.Game.Device.CanOpenUrls = false;
        App.Device.OpenUrl("https://zentrix.game/terms");
        online.Game.Run(1);
        online.Game.Tap("Copy link");
        Assert.Equal("https://zentrix.game/terms", online.Game.Device.Clipboard);
    }

    [Fact]
    public void The_window_responds_while_the_server_starts_and_closes_if_that_fails()
    {
        using var online = new OnlineGame();
        var server = new TaskCompletionSource<(Uri, bool)>();
        Product.StartWhenUp(server.Task);
        online.Game.Run(1);
        Assert.False(App.Lifecycle.IsQuitting);
        server.SetException(new IOException());
        online.Game.Run(0.1);
        Assert.True(App.Lifecycle.IsQuitting);
    }

    [Fact]
    public void Starting_without_a_connection_logs_no_error()
    {
        using var online = new OnlineGame();
        online.StopServer();
        Product.Start(new(online.Url));
        online.WaitUntil(() => online.Game.Sees("You're offline"));
        online.Advance(minutes: 1);
        Assert.DoesNotContain(TestAnalytics.Sent(), line => line.StartsWith("system_log_message_received"));
    }

    [Fact]
    public void Invalid_rows_from_the_server_dont_stop_the_startup()
    {
        using var online = new OnlineGame();
        foreach (var path in new[] { "gifts/list", "leaderboard/list", "trophy-road/participations/active" }) Respond(path, "null");
        Respond("event/list", """
            null, {"id": "a", "type": "unheard of", "enabled": true}, {"id": "b", "type": "trophy_road", "enabled": true, "start_date": 999999999999999},
            {"id": "c", "type": "tournament", "enabled": true, "data": {}}, {"id": "d", "type": "trophy_road", "enabled": true, "data": {"levels": [{}]}}
            """);
        Respond("shop/list", """
            null, {"id": "a", "items": {"token": "5"}, "bonus": {"ticket": "999999999999999999"}}, {"id": "b", "items": {"token": "7"}},
            {"id": "c", "items": {"token": "79228162514264337593543950335"}}, {"id": "d", "items": {"token": "999999999999999999999999999999999"}}
            """);
        Respond("multipass-tournament/participation/active", """null, {"id": "a", "tournament_id": "gem-rush", "create_unix_time": 999999999999999}""");
        Product.Start(new(online.Url));
        online.WaitUntil(() => IsStarted() || online.Game.Sees("Try again"));
        Assert.False(online.Game.Sees("Try again"));
        Assert.Equal("b", Assert.Single(App.Scenes.Root.FindAll<PackCard>()).Node.Name);

        void Respond(string path, string rows) => online.Faults.Always(path, Fault.Respond($$"""{"success": true, "result": [{{rows}}]}"""));
    }

    [Theory, MemberData(nameof(Calls))]
    public void Startup_ignores_or_can_retry_every_failed_request(string path)
    {
        foreach (var fault in new[] { Fault.Fail, Fault.Respond("{}"), Fault.Respond("""{"success": true}"""), Fault.Respond("""{"success": true, "result": {}}""") })
        {
            using var online = new OnlineGame();
            online.Faults.Always(path, fault);
            Product.Start(new(online.Url));
            online.WaitUntil(() => IsStarted() || online.Game.Sees("Try again"));
            if (IsStarted()) continue;

            online.Faults.Clear();
            online.Game.Run(1);
            online.Game.Tap("Try again");
            online.WaitUntil(IsStarted);
        }
    }

    [Fact]
    public void Retries_on_a_bad_connection_dont_run_out_while_startup_makes_progress()
    {
        using var online = new OnlineGame();
        foreach (var path in new[] { "geocoding/geoip", "profile/info", "game/list", "leaderboard/list" })
            online.Faults.Next(path, Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        Product.Start(new(online.Url));
        online.WaitUntil(() =>
        {
            if (online.Game.Sees("Try again")) online.Game.Tap("Try again");
            Assert.False(online.Game.Sees("Close game"));
            return IsStarted();
        });
    }

    [Fact]
    public void After_repeated_refusals_startup_offers_only_to_close_the_game()
    {
        using var online = new OnlineGame();
        online.Faults.Always("game/list", Fault.Respond("""{"success": false, "error": {"code": "maintenance"}}"""));
        Product.Start(new(online.Url));
        for (var i = 0; i < 2; i++)
        {
            online.WaitUntil(() => online.Game.Sees("Try again"));
            online.Game.Run(1);
            online.Game.Tap("Try again");
        }
        online.WaitUntil(() => online.Game.Sees("Close game"));
    }

    [Theory, MemberData(nameof(Calls))]
    public void Signing_out_during_startup_leads_to_a_new_guest(string path)
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        test.Session.Dispose();
        test.Services.Identity.Value = null;
        var hasArrived = false;
        online.Faults.Next(path, Fault.HangAfter(() => hasArrived = true));
        using var program = new SessionManager(test.Services, new DeepLinks());
        online.WaitUntil(() => hasArrived);
        var first = test.Services.Identity.Value;

        program.Authentication.SignOut();
        online.WaitUntil(IsStarted);

        Assert.NotEqual(first?.UserId, test.Services.Identity.Value!.UserId);
        Assert.False(online.Game.Sees("Try again"));
    }

    [Theory, MemberData(nameof(Calls))]
    public void The_program_can_be_closed_during_any_startup_request_and_started_again(string path)
    {
        using var online = new OnlineGame();
        var hasArrived = false;
        online.Faults.Next(path, Fault.HangAfter(() => hasArrived = true));
        Product.Start(new(online.Url));
        online.WaitUntil(() => hasArrived);
        var player = App.Storage.Secrets.Read("USER_ID_KEY");

        var errors = new List<string>();
        Log.Written += RecordError;
        online.Restart();
        Log.Written -= RecordError;
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);

        Assert.Empty(errors);
        if (!string.IsNullOrEmpty(player)) Assert.Equal(player, App.Storage.Secrets.Read("USER_ID_KEY"));

        void RecordError(string message, string stack, LogLevel level)
        {
            if (level >= LogLevel.Error) errors.Add(message);
        }
    }

    [Fact]
    public void A_stored_identity_is_reused_and_a_rejected_one_leads_to_a_new_guest()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        var player = App.Storage.Secrets.Read("USER_ID_KEY");
        Assert.False(string.IsNullOrEmpty(player));
        var loaded = TestAnalytics.Sent().Single(report => report.StartsWith("first_loading_time step=startup_profile_init "));
        Assert.All(["games_count=0", "session_num=1", "first_session=True"], value => Assert.Contains(value, loaded));

        online.Restart();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        Assert.Equal(player, App.Storage.Secrets.Read("USER_ID_KEY"));

        App.Storage.Secrets.Write("AUTHENTICATION_TOKEN_KEY", "forged");
        online.Restart();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        Assert.NotEqual(player, App.Storage.Secrets.Read("USER_ID_KEY"));
        // Only one question is shown at a time.
        online.Game.Run(1);
        Assert.False(online.Game.Sees("Please sign in again"));
        online.Game.Tap("Don't allow");
        online.WaitUntil(() => online.Game.Sees("Please sign in again"));

        // The question comes back until it is answered.
        online.Restart();
        Product.Start(new(online.Url));
        online.WaitUntil(() => online.Game.Sees("Please sign in again"));
        online.Game.Run(1);
        online.Game.Tap("Not now");
        online.Restart();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        online.Game.Run(1);
        Assert.False(online.Game.Sees("Please sign in again"));

        foreach (var file in Directory.GetFiles(App.Storage.Root, "secrets*")) File.WriteAllText(file, "?");
        online.Restart();
        Product.Start(new(online.Url), isRestored: true);
        Assert.False(online.Game.Sees("Please sign in again"));
        online.WaitUntil(() => online.Game.Sees("Please sign in again"));
        Assert.True(online.Game.Sees("Data restored"));
    }

    [Fact]
    public void The_menu_is_garbage_collected_after_signing_out()
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        test.Session.Dispose();
        using var program = new SessionManager(test.Services, new DeepLinks());
        online.WaitUntil(IsStarted);
        var menu = UseMenu(online);

        program.Authentication.SignOut();
        online.WaitUntil(IsStarted);
        GC.Collect();

        Assert.False(menu.IsAlive);
    }

    [Fact]
    public void Players_signed_out_by_another_device_are_informed_and_can_sign_in_again()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        var player = new AuthenticationData(App.Storage.Secrets.Read("USER_ID_KEY")!, App.Storage.Secrets.Read("AUTHENTICATION_TOKEN_KEY")!);
        online.Await(new ServerConnection(online.Url, () => player).RequestAsync("profile/remove"));

        online.Advance(minutes: 1);
        online.WaitUntil(() => online.Game.Sees("Don't allow"));
        online.Game.Run(1);
        online.Game.Tap("Don't allow");
        online.WaitUntil(() => online.Game.Sees("Please sign in again"));
        online.Game.Run(1);
        online.Game.Tap("Sign in");
        online.WaitUntil(() => online.Game.Sees("Forgot your password?"));
    }

    [Fact]
    public void An_outdated_version_stops_before_signing_in()
    {
        using var online = new OnlineGame();
        const string Newest = """{"hard": "99.0.0", "soft": "99.0.0"}""";
        online.Faults.Always("config/provision", Fault.Respond(
            $$"""{"success": true, "result": {"min_version": {"ios": {{Newest}}, "android": {{Newest}} } } }"""));
        Product.Start(new(online.Url));
        online.WaitUntil(() => online.Game.Sees("Update"));
        online.Advance(minutes: 1);
        Assert.False(App.Storage.Secrets.Read("USER_ID_KEY") is { Length: > 0 });
    }

    [Fact]
    public void A_blocked_location_is_checked_again_when_the_window_regains_focus()
    {
        using var online = new OnlineGame();
        online.Faults.Always("geocoding/geoip", BlockedLocation);
        Product.Start(new(online.Url));
        online.Advance(minutes: 1);
        Assert.False(IsStarted());

        online.Faults.Clear();
        online.Game.HasFocus = false;
        online.Game.Run(3);
        online.Game.HasFocus = true;
        online.WaitUntil(IsStarted);
    }

    [Fact]
    public void A_failed_location_recheck_in_the_menu_shows_only_one_retry_prompt()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.WaitUntil(IsStarted);
        online.Faults.Always("geocoding/geoip", BlockedLocation);
        Return();
        online.WaitUntil(() => online.Game.Sees("Not available here"));

        online.Faults.Always("geocoding/geoip", Fault.Fail);
        Return();
        online.WaitUntil(() => online.Game.Sees("Try again"));
        online.Advance(minutes: 1);

        online.Faults.Clear();
        online.Game.Tap("Try again");
        online.WaitUntil(() => !online.Game.Sees("Not available here"));
        Assert.False(online.Game.Sees("Try again"));

        void Return()
        {
            online.Game.HasFocus = false;
            online.Game.Run(3);
            online.Game.HasFocus = true;
        }
    }

    // A separate method, because references stay alive until the method that used them ends.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference UseMenu(OnlineGame online)
    {
        online.Game.Tap("Wallet");
        online.Game.Run(1);
        return new(App.Scenes.Root.Find<MainMenu>());
    }

    static bool IsStarted() => App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false };
}
