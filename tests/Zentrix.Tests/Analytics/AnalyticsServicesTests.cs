/*
 * Checks how analytics events are routed to external services and how the Firebase service behaves
 * while it starts. The routing test fires game events through the shared TestAnalytics helper,
 * then reads back from the event log what each service would have received. The Firebase tests put
 * a hand-written fake behind the real service, so they decide when and how its dependency check
 * ends. Game time moves only when a test runs frames, and what the service has sent or started is
 * checked after that.
 */
using Velkor.Engine;
using Velkor.Zentrix.Analytics.Services;
using static Zentrix.Tests.Analytics.TestAnalytics;

namespace Zentrix.Tests.Analytics;

public sealed class AnalyticsServicesTests
{
    /// <summary>
    /// Both services take a chosen subset and rename it. Here the first tutorial step, the
    /// gems_currency earning, the declined purchase and the gift view reach neither of them, so ten
    /// calls leave six lines for each service.
    /// </summary>
    [Fact]
    public void AppsFlyer_and_Facebook_get_selected_events_under_their_own_names()
    {
        using var game = new Headless();
        using var analytics = new TestAnalytics();
        analytics.Service.SetPayerFlag(true);
        // Empties the log after the payer flag is set, so that the expected lists start with the
        // first event below.
        ClearLog();

        analytics.Service.TrophyRoadTutorialStep("meta_recent_show");
        analytics.Service.TrophyRoadTutorialStep("meta_wait_result_close");
        analytics.Service.CurrencyEarn("daily", 5, "gems_currency", 0, 5);
        analytics.Service.CurrencyEarn("daily", 5, "hard_currency", 0, 5);
        analytics.Service.AdWatchFinish(new() { Number = 1 }, default, 0);
        // The four purchases differ in one respect each. With a local price the revenue is 24.9
        // BRL; without one it falls back to the deposit, 5 USD; a declined one is dropped; and one
        // with a deposit of 0 goes out as a plain purchase_bank event instead of a purchase.
        analytics.Service.PurchaseBank("pix", "pack", 5, 0, 0, 24.9m, "BRL", "success", "x1", null);
        analytics.Service.PurchaseBank("pix", "pack", 5, 0, 0, 0, null, "success", null, null);
        analytics.Service.PurchaseBank("pix", "pack", 5, 0, 0, 24.9m, "BRL", "decline", "x1", null);
        analytics.Service.PurchaseBank("pix", "pack", 0, 0, 0, 0, null, "success", null, null);
        analytics.Service.GiftView();

        Assert.Equal(
            [
                "af_tutorial_completion af_success=",
                "currency_earn payer=True source=daily amount=5 type=hard_currency balance_new=5 balance_old=0 event_category=user",
                "af_ad_view",
                "af_purchase af_revenue=24.9 af_currency=BRL af_quantity=1 af_content_id=pack af_receipt_id=x1 af_order_id=x1",
                "af_purchase af_revenue=5 af_currency=USD af_quantity=1 af_content_id=pack",
                "purchase_bank payer=True type=pix product_id=pack purchase_status=success event_category=user",
            ],
            Sent("appsflyer"));
        Assert.Equal(
            [
                "fb_mobile_tutorial_completion step=meta_wait_result_close event_category=user payer=True",
                "fb_mobile_achievement_unlocked source=daily amount=5 type=hard_currency balance_new=5 balance_old=0 event_category=user payer=True",
                "fb_mobile_spent_credits num=1 lifetime_ads_revenue=0 event_category=user payer=True",
                "purchase amount=24.9 currency=BRL type=pix product_id=pack deposit_amount=5 local_price=24.9 local_currency=BRL transaction_id=x1 purchase_status=success event_category=user payer=True",
                "purchase amount=5 currency=USD type=pix product_id=pack deposit_amount=5 purchase_status=success event_category=user payer=True",
                "purchase_bank type=pix product_id=pack purchase_status=success event_category=user payer=True",
            ],
            Sent("facebook"));
    }

    [Fact]
    public void Events_wait_until_Firebase_is_initialized_and_keep_their_order()
    {
        using var game = new Headless();
        // Left pending on purpose, so that the service is still waiting for its dependency check
        // when the first event is sent.
        var check = new TaskCompletionSource<DependencyStatus>();
        var firebase = new Firebase(check.Task);
        using var service = new FirebaseAnalyticsService(firebase);

        service.Send("first", new Dictionary<string, object> { ["whole"] = "-12", ["fraction"] = "1.5", ["texts"] = new[] { "1", "5" } });
        game.Run(11);
        check.SetResult(DependencyStatus.Available);
        service.Send("second", new Dictionary<string, object>());
        // The check has its result by now, but no frame has run since, so both events must still
        // be queued.
        Assert.Empty(firebase.Events);

        game.Run(10);
        service.Send("third", new Dictionary<string, object>());

        Assert.Equal(["first", "second", "third"], firebase.Events.Select(sent => sent.Name));
        // Text that reads as a number is sent as a long or a double, and an array is joined with
        // commas: "-12" becomes -12L, "1.5" becomes 1.5 and ["1", "5"] becomes "1,5".
        Assert.Equal([-12L, 1.5, "1,5"], firebase.Events[0].Parameters.Values);
    }

    [Theory]
    [InlineData(DependencyStatus.Available)]
    [InlineData(DependencyStatus.Unavailable)]
    [InlineData(null)]
    public void The_player_does_not_wait_for_a_service_that_cannot_start(DependencyStatus? status)
    {
        using var game = new Headless();
        // A null status stands for a check that throws, as opposed to one that completes and
        // reports Unavailable.
        var firebase = new Firebase(status is { } known ? Task.FromResult(known) : Task.FromException<DependencyStatus>(new InvalidOperationException("Broken")));

        using var service = new FirebaseAnalyticsService(firebase);
        game.Frame();

        // One frame is enough in all three cases, because code that waits for IsInitialized must
        // go on even when Firebase is never started.
        Assert.True(service.IsInitialized.Value);
        Assert.Equal(status == DependencyStatus.Available, firebase.IsStarted);
    }

    /// <summary>
    /// Returns the task it was given as the dependency check and records the start and the events.
    /// User properties and ids are ignored.
    /// </summary>
    sealed class Firebase(Task<DependencyStatus> check) : IFirebase
    {
        public bool IsStarted { get; private set; }
        public List<(string Name, IReadOnlyDictionary<string, object> Parameters)> Events { get; } = [];

        public Task<DependencyStatus> CheckAndFixDependenciesAsync() => check;

        public void Start() => IsStarted = true;
        /// <summary>
        /// Keeps a reference to the caller's dictionary, so a change made to it after sending would
        /// show up in the assertions.
        /// </summary>
        public void LogEvent(string name, IReadOnlyDictionary<string, object> parameters) => Events.Add((name, parameters));
        public void SetUserProperty(string name, string? value) { }
        public void SetUserId(string id) { }
    }
}
