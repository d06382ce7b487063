using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Startup;

/// <summary>A player who has won something on the first day comes back on the next one.</summary>
public sealed class SecondDayTests : IDisposable
{
    readonly OnlineGame _online = new(hasOnboarding: true);

    [Theory]
    [InlineData(1, false, "ActivitiesResultScreen, ChallengeCompletedScreen, DailyBonusScreen, FreeTournamentScreen")]
    [InlineData(1, true, "GameRefundedScreen, ActivitiesResultScreen, ChallengeCompletedScreen")]
    [InlineData(2, false, "ActivitiesResultScreen, ChallengeCompletedScreen, DailyBonusScreen, OfferScreen, NewLevelScreen")]
    public void Prizes_are_announced_before_anything_is_offered(int games, bool isLastLeftOpen, string expected)
    {
        var server = PlayFirstDay(games);
        if (isLastLeftOpen) Enter(server);
        StartNextDay();
        CloseAll(expected);
    }

    [Fact]
    public void No_tournament_is_offered_while_a_leaderboard_prize_is_pending()
    {
        PlayFirstDay(games: 1);
        var midnight = new DateTimeOffset(_online.Game.Time.UtcNow.Date, TimeSpan.Zero).ToUnixTimeSeconds();
        _online.Faults.Always("leaderboard/result", Fault.Respond($$"""
            {"success": true, "result": [{"start_unix_time": {{midnight}}, "end_unix_time": {{midnight + 24 * 60 * 60}}, "state": "progress"}]}
            """));
        StartNextDay();
        CloseAll("ActivitiesResultScreen, DailyBonusScreen");
        _online.Faults.Clear();
        _online.WaitUntil(() => _online.Game.Sees("1st place. See how it went"));
    }

    [Fact]
    public void The_menu_shows_a_paid_prize_before_any_popup_opens()
    {
        var gate = StartNextDayWithPendingPrize();
        _online.Game.Run(2);
        Assert.True(FindPopup() is null && _online.Game.Sees("3.00"));
        gate.SetResult();
        _online.WaitUntil(() => FindPopup() is not null);
        Assert.True(_online.Game.Sees("3.50"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Popups_wait_while_the_player_opens_or_uses_another_screen(bool isPressLong)
    {
        var gate = StartNextDayWithPendingPrize();
        _online.Game.Run(0.5);
        var avatar = App.Scenes.Root.Find<AppBar>()!.Node.FindAll<Button>().First().Node.ScreenRect.Center;
        App.Pointer.Press(avatar);
        if (isPressLong)
        {
            gate.SetResult();
            _online.WaitUntil(() => _online.Game.Sees("3.50"));
            _online.Game.Run(1);
            Assert.Null(FindPopup());
        }
        App.Pointer.Release(avatar);
        _online.Game.Run(0.1);
        gate.TrySetResult();
        _online.Game.Run(5);
        Assert.IsType<ProfileSettingsScreen>(FindPopup());
        CloseAll("ProfileSettingsScreen, ChallengeCompletedScreen, DailyBonusScreen, FreeTournamentScreen");
    }

    [Fact]
    public void Popups_wait_while_the_player_is_entering_a_game()
    {
        var gate = StartNextDayWithPendingPrize();
        _online.Faults.Always("multipass-tournament/start", Fault.LoseResponse);
        _online.Game.Run(0.5);
        PressTournament();
        gate.SetResult();
        _online.WaitUntil(() => _online.Game.Sees("Not now"));
        _online.Game.Run(5);
        Assert.Null(App.Scenes.Root.Find<ChallengeCompletedScreen>());
        _online.Game.Tap("Not now");
        CloseAll("ChallengeCompletedScreen, DailyBonusScreen, FreeTournamentScreen");
    }

    [Theory]
    [InlineData("Blocks", "Sunrise Cup")]
    [InlineData("Match-3", "Rainbow Cup")]
    public void Newcomers_are_offered_a_tournament_of_the_game_that_they_know(string game, string tournament)
    {
        PlayFirstDay(games: 0, game);
        StartNextDay();
        _online.WaitUntil(() =>
        {
            if (FindPopup() is ChallengeCompletedScreen or DailyBonusScreen) FindPopup()!.Close();
            return FindPopup() is FreeTournamentScreen;
        });
        string[] expected = [game, tournament];
        Assert.Empty(expected.Except(FindPopup()!.Node.FindAll<Label>().Select(label => label.Characters)));
    }

    [Theory]
    [InlineData(false, "GameRefusedScreen, DailyBonusScreen, OfferScreen, NewLevelScreen")]
    [InlineData(true, "OfferScreen, NoGemsScreen, DailyBonusScreen, OfferScreen, NewLevelScreen")]
    public void Postponed_popups_appear_even_if_the_game_cant_be_entered(bool isPoor, string expected)
    {
        TryToPlay(isPoor);
        CloseAll(expected);
    }

    [Fact]
    public void Players_sent_to_the_gifts_see_the_remaining_popups_back_on_the_main_page()
    {
        TryToPlay(isPoor: true);
        FindPopup()!.Close();
        _online.WaitUntil(() => _online.Game.Sees("See gifts"));
        _online.Game.Run(1);
        _online.Game.Tap("See gifts");
        _online.Advance(minutes: 1);
        Assert.Null(FindPopup());
        _online.Game.Tap("Play");
        CloseAll("DailyBonusScreen, OfferScreen, NewLevelScreen");
    }

    /// <summary>Tries to play on the second day, after the server has refunded the last game.</summary>
    void TryToPlay(bool isPoor)
    {
        var server = PlayFirstDay(games: 2);
        Enter(server);
        // The server only refunds old games, because another device might still be playing a newer one.
        _online.Game.Time.Advance(3 * 60 * 60);
        var profile = _online.Await(server.RequestAsync<JObject>("profile/info"));
        profile["items"]!["balance"]!["soft_balance"] = 0;
        if (isPoor)
        {
            _online.Faults.Always("profile/info", Fault.Respond($$"""{"success": true, "result": {{profile}}}"""));
            // Their real responses would contain the player's actual balance.
            foreach (var path in new[] { "multipass-tournament/participation/claim-slice-v2", "multipass-tournament/participation/claim", "leaderboard/claim" })
                _online.Faults.Always(path, Fault.Respond("""{"success": true, "result": {}}"""));
        }
        _online.Faults.Always("multipass-tournament/start", Fault.Respond("""{"success": false, "error": {"code": "tournament_closed"}}"""));
        StartNextDay();
        CloseAll("GameRefundedScreen, ActivitiesResultScreen, ChallengeCompletedScreen");

        PressTournament();
        _online.WaitUntil(() => FindPopup() is not null);
    }

    void PressTournament()
    {
        _online.Game.Tap("Blocks");
        _online.Game.Run(1);
        _online.Game.Tap(App.Scenes.Root.FindAll<TournamentCard>().ElementAt(1).Node.FindAll<Button>().Last());
    }

    /// <summary>Plays games with scores that no real player reaches, and leaves the program in the menu.</summary>
    ServerConnection PlayFirstDay(int games, string first = "Blocks", string tournament = "sunrise-cup")
    {
        Product.Start(new(_online.Url));
        _online.ClickThrough(() => FindPopup() is DailyBonusScreen, "Allow", "That's me", "Continue", "Rivals and prizes await", "Not now", first);
        var player = new AuthenticationData(App.Storage.Secrets.Read("USER_ID_KEY")!, App.Storage.Secrets.Read("AUTHENTICATION_TOKEN_KEY")!);
        var server = new ServerConnection(_online.Url, () => player);
        // The end of the onboarding is reported last, and the program must not end before that.
        _online.WaitUntil(() => (string?)_online.Await(server.RequestAsync<JObject>("profile/info"))["onboarding_status"] == "completed");
        for (; games > 0; games--)
        {
            Enter(server, tournament);
            _online.Game.Time.Advance(4 * 60);
            _online.Await(server.RequestAsync("multipass-tournament/commit", new { tournament_id = tournament, score = 999_990 }));
        }
        return server;
    }

    void Enter(ServerConnection server, string tournament = "sunrise-cup") =>
        _online.Await(server.RequestAsync("multipass-tournament/start", new { tournament_id = tournament, ad_payment = true }));

    /// <summary>Starts the next day after a won game. The server pays its prize once the returned task is completed.</summary>
    TaskCompletionSource StartNextDayWithPendingPrize()
    {
        // Otherwise the program might learn of the prize on the first day.
        _online.Faults.Always("multipass-tournament/participation/claim", Fault.Fail);
        PlayFirstDay(games: 1, tournament: "lucky-coin");
        var gate = new TaskCompletionSource();
        _online.Faults.Next("multipass-tournament/participation/claim-slice-v2", Fault.HoldResponse(() => gate.Task));
        StartNextDay();
        FindPopup()!.Close();
        return gate;
    }

    void StartNextDay()
    {
        _online.Restart();
        _online.Game.Time.Advance(24 * 60 * 60);
        Product.Start(new(_online.Url));
        _online.WaitUntil(() => FindPopup() is not null && App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false });
    }

    /// <summary>Closes the popups that open by themselves, which must be exactly these.</summary>
    void CloseAll(string expected)
    {
        foreach (var name in expected.Split(", "))
        {
            _online.WaitUntil(() => FindPopup() is not null);
            Assert.Equal(name, FindPopup()!.GetType().Name);
            FindPopup()!.Close();
            _online.Game.Run(1);
        }
        Assert.Null(FindPopup());
    }

    static AppScreen? FindPopup() => App.Scenes.Root.FindAll<AppScreen>().LastOrDefault(screen => screen is not MainMenu);

    public void Dispose() => _online.Dispose();
}
