/*
 * Sends events and user properties through AnalyticsEvents and compares the lines that
 * TestAnalytics finds in its log, written as a name followed by key=value pairs. Many tests call
 * ClearLog after the setup, so that only what follows is compared. An event's parameters come from
 * the call and from defaults that the service adds, such as games_count. What is stored outlives a
 * TestAnalytics, so a second one in the same test acts as a later run on the same device.
 */
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Zentrix.Analytics;
using static Zentrix.Tests.Analytics.TestAnalytics;

namespace Zentrix.Tests.Analytics;

public sealed class AnalyticsEventsTests : IDisposable
{
    static readonly DateTime Noon = new(2030, 1, 2, 12, 0, 0, DateTimeKind.Utc);

    readonly Headless _game = new();
    readonly TestAnalytics _analytics = new();

    AnalyticsEvents Service => _analytics.Service;

    [Fact]
    public void Events_have_their_own_names_and_parameters()
    {
        Service.SetGamesCount(7);
        ClearLog();

        Service.FirstLoadingTime("authorize_finished", 0.5, 2, AnalyticEventType.System);
        // Of the two location calls, the one by IP leaves out coordinates and time, which are zero
        // or default, and the one with coordinates leaves out method and country, which are null.
        Service.CheckLocation("startup", "allowed", "ip", "BR", "", 0, 0, 0, default);
        Service.CheckLocation("startup", "allowed", null, null, null, -23.5f, 46.25f, 1893585600.25, Noon);
        Service.AccountLogin("", "b");
        Service.NotificationRequest("welcome_screen", isAllowed: false);
        Service.GameStats("t1", "Daily cup", "daily", "p1", "Blocks", 40, "5+", new Dictionary<string, object> { ["score"] = 1, ["combos"] = 3u });
        Service.RoomStart("t1", "Cup", "cup", "Blocks", "p1", "r1", Noon, isRoomClosed: true, 5, 5, "0");
        Service.LeaderboardEnd("l1", Noon, Noon.AddDays(1), "Blocks", "medals", isBestScore: false, 3, 2.5, 9);
        Service.PurchaseBank("paypal", "pack", 4.99, 0, 10, 0m, null, "success", "x1", "");
        // The zero amount is kept in this event, while PurchaseBank drops its zeros.
        Service.CurrencyEarn("daily", 0, "gems_currency", 10, 10);
        Service.WithdrawRequest(12.5, "w1", WithdrawMethod.Pix);
        Service.AdWatchFinish(new(2, null, "pass", "rewarded", "ads_gift"), new() { AdNetwork = "north", Revenue = 0.02, LifetimeRevenue = 1 }, 0);
        // Without any statistics there is nothing to send, so these thirteen calls give twelve
        // events.
        Service.GameStats("t1", "Cup", "cup", "p1", "Blocks", 40, "0", null);

        Assert.Equal(
            [
                "first_loading_time step=authorize_finished duration=0.5 duration_total=2 first_launch=True time=0 event_category=system games_count=7",
                "check_location source=startup result=allowed method=ip country=BR event_category=user games_count=7",
                "check_location source=startup result=allowed latitude=-23.5 longitude=46.25 timestamp_raw=1893585600.25 timestamp=\"2030-01-02 12:00:00Z\" event_category=user games_count=7",
                "account_login new_account_id=b event_category=user",
                "notification_request source=welcome_screen result=reject event_category=user",
                "game_stats_Blocks score=40 combos=3 tour_id=t1 tour_name=\"Daily cup\" tour_system_name=daily tour_try_id=p1 pool_size=5+ event_category=user games_count=7",
                "room_start tour_id=t1 tour_name=Cup tour_system_name=cup game_type=Blocks participation_id=p1 room_id=r1 room_start_date=\"2030-01-02 12:00:00Z\" room_state=end users_count=5 users_max_count=5 pool_size=0 event_category=user games_count=7",
                "league_end_reward league_id=l1 league_start_date=\"2030-01-02 12:00:00Z\" league_end_date=\"2030-01-03 12:00:00Z\" game_type=Blocks score_type=medals best_score=False try_count=9 final_place=3 token_reward=2.5 event_category=user games_count=7",
                "purchase_bank type=paypal product_id=pack deposit_amount=4.99 bonus_gems_currency=10 transaction_id=x1 purchase_status=success event_category=user games_count=7",
                "currency_earn source=daily amount=0 type=gems_currency balance_new=10 balance_old=10 event_category=user games_count=7",
                "withdraw_request withdraw_sum=12.5 transaction_id=w1 withdraw_method=Pix event_category=user games_count=7",
                "ad_watch_finish num=2 lifetime_ads_revenue=0 tournament_pass_id=pass ad_type=rewarded placement=ads_gift ad_network=north revenue=0.02 network_lifetime_revenue=1 event_category=user games_count=7",
            ],
            Sent());
    }

    [Fact]
    public void Event_parameters_override_the_defaults_and_nameless_events_are_dropped()
    {
        Service.SetGamesCount(7);
        Service.SetSessionNum(2);
        ClearLog();

        // The call's own games_count=3 replaces the default 7, the empty value disappears, and
        // session_num=2 is added because the call does not set it.
        Service.Track("daily_quest_first", AnalyticEventType.User, new Dictionary<string, object?> { ["games_count"] = "3", ["empty"] = "" }, true);
        Service.Track(" ", AnalyticEventType.User, null, true);

        Assert.Equal(["daily_quest_first games_count=3 event_category=user session_num=2"], Sent());
    }

    [Fact]
    public void User_properties_are_sent_only_when_they_have_a_value()
    {
        _game.Frame();
        ClearLog();

        Service.SetNickname("Ann");
        Service.SetNickname("");
        Service.SetTierId(null);
        Service.SetTournamentAbTestGroup("b");
        Service.SetRegistrationDate(Noon);

        Assert.Equal(["user name=Ann", "user ab_\u0441ore_tournament=b", "user registration_date=\"2030-01-02 12:00:00Z\""], Sent());
    }

    [Theory]
    [InlineData("amplitude")]
    [InlineData("firebase")]
    [InlineData("facebook")]
    public void Properties_of_a_player_are_reset_when_another_one_signs_in(string service)
    {
        _game.Run(1);
        Service.SetUserId("ann");
        Service.SetNickname("Ann");
        Service.SetDeletedUserFlag(true);
        ClearLog();

        Service.SetUserId("ben");
        Service.SetCheaterFlag(false);
        Service.CurrencyEarn("daily", 5, "hard_currency", 0, 5);

        var sent = string.Join('\n', Sent(service));
        // The log was cleared before "ben" signed in, so af_status has been sent again for the new
        // player. It describes the installation and stays, while the nickname and the flag of the
        // previous player must be gone.
        Assert.Contains("af_status=Organic", sent);
        Assert.DoesNotContain("Ann", sent);
        Assert.DoesNotContain("deleted_user=True", sent);
    }

    [Fact]
    public void The_first_launch_counts_for_the_device_and_the_first_session_for_the_player()
    {
        Assert.Equal(("True", ""), Report(_analytics));
        Service.SetUserId("ann");
        Service.SetGamesCount(7);
        Assert.Equal(("True", "True"), Report(_analytics));

        // Another player on the same device has a storage of their own.
        using var nextRun = new TestAnalytics();
        nextRun.Service.SetUserId("ben");
        Assert.Equal(("False", "True"), Report(nextRun));
        // Signing in sets the user ID twice.
        nextRun.Service.SetUserId("ben");
        Assert.Equal(("False", "True"), Report(nextRun));

        Service.SetUserId("cleo");
        Report(_analytics);
        // The count set for "ann" must not be reported for "cleo". Coming back to "ann" within the
        // same run still counts as that player's first session.
        Assert.DoesNotContain("games_count", Sent().Last());
        Service.SetUserId("ann");
        Assert.Equal(("True", "True"), Report(_analytics));

        static (string Launch, string Session) Report(TestAnalytics analytics)
        {
            analytics.Service.FirstLoadingTime("step", 0, 0, AnalyticEventType.User);
            // Takes the last line apart at spaces and equals signs, which works because no value
            // in this event contains either. Skip(1) drops the event's name.
            var values = Sent().Last().Split(' ').Skip(1).Select(value => value.Split('=')).ToDictionary(value => value[0], value => value[1]);
            return (values["first_launch"], values.GetValueOrDefault("first_session", ""));
        }
    }

    [Fact]
    public void Conversion_data_is_reported_once_per_device_and_kept_as_user_properties()
    {
        _game.Run(1);
        Assert.Contains(Sent(), line => line.StartsWith("first_conversion_data_received appsflyer_id=") && line.Contains(" af_status=Organic "));
        ClearLog();
        // A second TestAnalytics sets the property without a game frame in between, so it comes
        // from what the first one stored.
        using (new TestAnalytics()) Assert.Contains("user af_status=Organic", Sent());
        ClearLog();

        Service.OnConversionData("""{ "campaign": "spring", "af_sub": ["a", "b"], "agency": null }""");

        // A list becomes one value joined by commas, a null is left out, and no event line
        // appears, as the conversion was reported before.
        Assert.Equal(["user campaign=spring", "user af_sub=a,b"], Sent());
    }

    [Theory]
    [InlineData(true, "meta_play_second_game")]
    [InlineData(false, null)]
    public void The_onboarding_decides_which_tutorial_steps_are_reported(bool isAllowed, string? sentStep)
    {
        // The delegate has the last word on a step: its return value replaces the name, and null
        // keeps the step from being sent.
        _analytics.Service.NameTutorialStep = data => isAllowed ? $"meta_{data.StepName}" : null;
        ClearLog();

        Service.TutorialStep("play_second_game");

        Assert.Equal(sentStep is null ? [] : [$"tutorial_step_complete step={sentStep} event_category=user"], Sent());
    }

    [Fact]
    public void Logged_errors_are_events_and_keep_their_details_out_of_the_event_log()
    {
        ClearLog();

        Log.Warning("Fine");
        Log.Error("Sign-in failed\nRequest body: {}");
        var thread = new Thread(() => Log.Exception(new TimeoutException("Too late")));
        thread.Start();
        thread.Join();
        _game.Frame();

        // The warning makes no event, and of the error only the first line is sent, so the request
        // body stays out.
        Assert.Equal(
            [
                "system_log_message_received type=Error condition=\"Sign-in failed\" event_category=system",
                "system_log_message_received type=Exception condition=\"TimeoutException: Too late\" event_category=system",
            ],
            Sent().Where(line => line.StartsWith("system")));
    }

    [Fact]
    public void An_error_while_sending_is_logged_once_and_not_reported_as_an_event()
    {
        File.Delete(LogFile);
        // A directory in place of the log file makes the next write fail. The file has to be
        // deleted first, since both cannot have the same path.
        Directory.CreateDirectory(LogFile);
        var errors = new List<string>();
        Log.Written += RecordError;

        Service.GiftView();

        Log.Written -= RecordError;
        // If the logged error were itself sent as an event, that sending would fail too and log
        // another error, so a single entry shows that the loop is cut.
        Assert.Single(errors);

        void RecordError(string message, string stack, LogLevel level) => errors.Add(message);
    }

    public void Dispose()
    {
        _analytics.Dispose();
        _game.Dispose();
    }
}
