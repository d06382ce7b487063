using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Startup;

/// <summary>Starts the whole product against its server, and breaks what can break on the way.</summary>
public sealed class StartupTests
{
    static readonly Fault WrongPlace = Fault.Answer(
        """{"success": true, "result": {"address": {"country": "XX", "region": "X"}, "blacklisted": true, "method": "ip"}}""");

    [Theory]
    [InlineData("config/provision")]
    [InlineData("profile/create")]
    [InlineData("geocoding/geoip")]
    [InlineData("config/global")]
    [InlineData("profile/info")]
    [InlineData("profile/change-avatar")]
    [InlineData("profile/set-version")]
    [InlineData("profile/update-session")]
    [InlineData("leaderboard/list")]
    [InlineData("game/list")]
    [InlineData("multipass-tournament/participation/active")]
    public void A_server_that_fails_on_the_way_can_be_tried_again(string path)
    {
        using var online = new OnlineGame();
        online.Faults.Always(path, Fault.Fail);
        Product.Start(new(online.Url));
        online.Until(() => online.Game.Sees("Try again"));

        online.Faults.Clear();
        online.Game.Run(1);
        online.Game.Tap("Try again");
        online.Until(IsStarted);
    }

    [Fact]
    public void A_known_player_comes_back_and_an_unknown_one_becomes_a_new_guest()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.Until(IsStarted);
        var player = App.Storage.Secrets.Read("USER_ID_KEY");
        Assert.False(string.IsNullOrEmpty(player));

        online.Restart();
        Product.Start(new(online.Url));
        online.Until(IsStarted);
        Assert.Equal(player, App.Storage.Secrets.Read("USER_ID_KEY"));

        App.Storage.Secrets.Write("AUTHENTICATION_TOKEN_KEY", "forged");
        online.Restart();
        Product.Start(new(online.Url));
        online.Until(IsStarted);
        Assert.NotEqual(player, App.Storage.Secrets.Read("USER_ID_KEY"));
    }

    [Fact]
    public void An_outdated_version_gets_no_further()
    {
        using var online = new OnlineGame();
        const string Newest = """{"hard": "99.0.0", "soft": "99.0.0"}""";
        online.Faults.Always("config/provision", Fault.Answer(
            $$"""{"success": true, "result": {"min_version": {"ios": {{Newest}}, "android": {{Newest}} } } }"""));
        Product.Start(new(online.Url));
        online.Until(() => online.Game.Sees("Update"));
        online.Pass(minutes: 1);
        Assert.False(App.Storage.Secrets.Read("USER_ID_KEY") is { Length: > 0 });
    }

    [Fact]
    public void A_refused_location_waits_until_the_player_comes_back_from_somewhere_else()
    {
        using var online = new OnlineGame();
        online.Faults.Always("geocoding/geoip", WrongPlace);
        Product.Start(new(online.Url));
        online.Pass(minutes: 1);
        Assert.False(IsStarted());

        online.Faults.Clear();
        online.Game.HasFocus = false;
        online.Game.Run(3);
        online.Game.HasFocus = true;
        online.Until(IsStarted);
    }

    [Fact]
    public void A_player_who_was_refused_in_the_menu_is_asked_to_try_again_only_once()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.Until(IsStarted);
        online.Faults.Always("geocoding/geoip", WrongPlace);
        Return();
        online.Until(() => online.Game.Sees("Not available here"));

        online.Faults.Always("geocoding/geoip", Fault.Fail);
        Return();
        online.Until(() => online.Game.Sees("Try again"));
        online.Pass(minutes: 1);

        online.Faults.Clear();
        online.Game.Tap("Try again");
        online.Until(() => !online.Game.Sees("Not available here"));
        Assert.False(online.Game.Sees("Try again"));

        void Return()
        {
            online.Game.HasFocus = false;
            online.Game.Run(3);
            online.Game.HasFocus = true;
        }
    }

    static bool IsStarted() => App.Scenes.Top.Find<LoadingScreen>() is { IsVisible: false };
}
