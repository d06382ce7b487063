/*
 * Plays PayPal deposits against a local server while faults are injected into the paypal requests,
 * then compares balances, payment sums and analytics with what was really paid. A typical test
 * picks a pack, waits for the checkout screen, presses a button on the payment page and waits for
 * the text that tells the result. The online game lasts for the whole test, while the wallet
 * fixture stands for one run of the program and is replaced on a restart. Faults set with Always
 * stay in force until Clear, so the order of setting, clearing and restarting decides which
 * requests they hit.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Browser;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Shop;

/// <summary>Makes a purchase fail at every possible point, then checks the player's money.</summary>
public sealed class PaypalTests : IDisposable
{
    readonly OnlineGame _online = new();
    /// <summary>
    /// Not readonly, because a restart puts a new fixture here; code that runs later must read the
    /// field again rather than keep the old object.
    /// </summary>
    WalletFixture _run;

    public PaypalTests() => _run = new(_online);

    public enum Then { TheServerAnswersAgain, TheServerIsStartedAnew, ThePlayerClosesTheProgram, ThePlayerBuysAgain }

    /// <summary>
    /// Two requests, two kinds of fault and four reactions give 2 x 2 x 4 = 16 cases. A new value
    /// of Then joins them by itself, but lands in the last branch of the test unless it gets its
    /// own.
    /// </summary>
    public static TheoryData<string, bool, Then> Troubles
    {
        get
        {
            var troubles = new TheoryData<string, bool, Then>();
            foreach (var path in new[] { "purchase-shop-item", "validate-order" })
                foreach (var isDone in new[] { false, true })
                    foreach (var then in Enum.GetValues<Then>()) troubles.Add(path, isDone, then);
            return troubles;
        }
    }

    /// <summary>
    /// When purchase-shop-item is the faulty request, the first attempt never reaches the checkout,
    /// so nothing is paid before the reaction. When it is validate-order, the player has already
    /// paid, and the later steps must complete that payment instead of taking a second one.
    /// </summary>
    [Theory, MemberData(nameof(Troubles))]
    public void Players_get_exactly_what_they_paid_for_despite_failures_and_restarts(string path, bool isDone, Then then)
    {
        var before = _run.Held;
        _online.Faults.Always($"paypal/{path}", isDone ? Fault.LoseReply : Fault.Fail);
        Choose("Deposit $10");
        // Set by GoOn when it presses the pay button, and read afterwards to work out what the
        // player is owed.
        var isPaid = false;
        GoOn();

        // A new server is started while the faults are still on, so they are lifted only once it
        // is there.
        if (then == Then.TheServerIsStartedAnew) _online.RestartServer();
        _online.Faults.Clear();
        if (then == Then.ThePlayerClosesTheProgram)
        {
            Restart();
        }
        else if (then == Then.ThePlayerBuysAgain)
        {
            _run.Tap("Not now");
            // The text depends on the money: after a payment the result is unknown and must not be
            // called a failure, while without one the deposit has simply failed.
            _online.WaitUntil(() => _run.Sees(isPaid ? "We're still checking" : "Your deposit didn't go through"));
            _run.Tap("Got it");
            Choose("Deposit $10");
            GoOn();
            // GoOn also returns on "Try again", so this tells success from another failure.
            Assert.True(_run.Sees("Deposit complete"));
        }
        else
        {
            _run.Tap("Try again");
            GoOn();
            Assert.True(_run.Sees("Deposit complete"));
        }

        // If the player closed the program before reaching the checkout, isPaid is still false and
        // the balance must be the old one. Otherwise a single $10 pack is expected, even if the
        // player chose it twice.
        var expected = isPaid ? (before.Cash + 10, before.Bonus + 1, before.Gems + 300) : before;
        _online.WaitUntil(() => _run.Shown == expected);
        Assert.Equal(expected, _run.Held);
        // A paid pack counts as 11, which equals its 10 cash plus 1 bonus.
        var paid = isPaid ? 11d : 0;
        _online.WaitUntil(() => _run.Page.Session.Player.PaymentsSum.Value == paid);
        Assert.Equal(paid, _run.Profile.PaymentSum);
        // The exact count matters: a retry or a second purchase must not report the same payment
        // again.
        Assert.Equal(isPaid ? 1 : 0, TestAnalytics.Sent().Count(report => report.StartsWith("purchase_bank") && report.Contains("status=success")));

        // Drives the purchase until it either succeeds or offers a retry. The condition is not a
        // pure check: when it finds the checkout open, it pays there and notes that in isPaid.
        void GoOn()
        {
            _online.WaitUntil(() =>
            {
                if (IsAtCheckout)
                {
                    isPaid = true;
                    _run.PressOnPage("pay");
                }
                return _run.Sees("Try again") || _run.Sees("Deposit complete");
            });
            _online.Game.Run(1);
        }
    }

    /// <summary>
    /// A null choice means that the player leaves the payment page without pressing anything.
    /// </summary>
    [Theory]
    [InlineData("pay", true)]
    [InlineData("cancel", false)]
    [InlineData(null, false)]
    public void Closing_the_program_at_the_checkout_loses_no_payment(string? choice, bool isPaid)
    {
        var before = _run.Held;
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // Set before the button is pressed, so the game can't validate the order in this run or
        // the next.
        _online.Faults.Always("paypal/validate-order", Fault.Fail);
        if (choice is not null) _run.PressOnPage(choice);
        Restart();
        _online.Advance(minutes: 1);
        var expected = isPaid ? (before.Cash + 5, before.Bonus, before.Gems + 100) : before;
        // Validation still fails here, so the balance must have been settled without a successful
        // validation request from the game.
        Assert.Equal(expected, _run.Held);

        _online.Faults.Clear();
        Restart();
        _online.WaitUntil(() => _run.Shown == expected);
        // One more start after the recovery shows that the payment isn't added a second time.
        Restart();
        Assert.Equal(_run.Held, _run.Shown);
    }

    /// <summary>
    /// The reply to the validation is held back until the gate opens. Meanwhile the new balance
    /// arrives by another way, and the later reply must still lead to exactly one report.
    /// </summary>
    [Fact]
    public void Analytics_hear_of_a_deposit_though_the_balance_is_known_before_the_answer_comes()
    {
        var (gate, before) = (new TaskCompletionSource(), _run.Shown.Cash);
        _online.Faults.Next("paypal/validate-order", Fault.HoldReply(() => gate.Task));
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        _run.PressOnPage("pay");
        _online.Game.Run(90);
        _online.WaitUntil(() => _run.Shown.Cash == before + 5);
        gate.SetResult();
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
        // The space after the amount keeps 50 or 5.5 from matching.
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_earn source=bank_paypal amount=5 "));
    }

    [Fact]
    public void Unrelated_links_dont_end_the_checkout_but_closing_it_unpaid_does()
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // These are a success link with a foreign token, a cancel link with no token, and a link
        // that has nothing to do with payments.
        foreach (var link in new[] { "zentrix://paypal-success?token=another&PayerID=1", "zentrix://paypal-cancel", "zentrix://open?screen=main" })
            App.Lifecycle.OpenLink(link);
        _online.Game.Run(1);
        Assert.True(IsAtCheckout);

        _run.Tap("I'm done");
        _online.WaitUntil(() => _run.Sees("Your deposit didn't go through"));
    }

    /// <summary>
    /// An expired order can't be paid any more, so the deposit is shown as failed. A rejected token
    /// says nothing about the payment, so the result stays open.
    /// </summary>
    [Theory]
    [InlineData("order_expired", "Your deposit didn't go through")]
    [InlineData("token_invalid", "We're still checking")]
    public void A_refused_order_fails_but_a_rejected_token_leaves_it_pending(string code, string result)
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // In a raw string with two dollar signs, double braces mark an inserted value, so the
        // space between the last two braces is needed.
        _online.Faults.Always("paypal/validate-order", Fault.Answer($$"""{"success": false, "error": {"code": "{{code}}"} }"""));
        _online.Game.Run(1);
        _run.Tap("I'm done");
        _online.WaitUntil(() => _run.Sees(result));
    }

    [Theory]
    [InlineData("http://pay.test/checkout")]
    [InlineData("file:///etc/passwd")]
    public void Insecure_checkout_addresses_are_not_opened(string page)
    {
        _online.Faults.Next("paypal/purchase-shop-item", Fault.Answer($$"""{"success": true, "result": {"order_id": "1", "checkout_url": "{{page}}"} }"""));
        Choose("Deposit $10");
        _online.WaitUntil(() => _run.Sees("Your deposit didn't go through"));
        Assert.Empty(_online.Game.Device.OpenedAddresses);
    }

    /// <summary>
    /// The purchase reports success without opening a payment page, and neither balance may move.
    /// </summary>
    [Fact]
    public void Purchases_in_the_development_editor_change_no_balance()
    {
        _online.Game.Device.IsDevelopmentEditor = true;
        var before = _run.Held;
        Choose("Deposit $10");
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
        Assert.Empty(_online.Game.Device.OpenedAddresses);
        Assert.Equal((before, before), (_run.Held, _run.Shown));
    }

    /// <summary>
    /// What counts is that the "token" entry exists, not its size: "0" is enough to be offered the
    /// payment methods, while a pack with only "ticket" isn't.
    /// </summary>
    [Theory]
    [InlineData("token", true)]
    [InlineData("ticket", false)]
    public void Only_packs_that_say_how_much_cash_they_hold_are_sold(string currency, bool isSold)
    {
        _ = _run.Shop.BuyAsync(new() { Id = "gems", Items = new() { [currency] = "0" } }, "wallet_tab");
        _online.Game.Run(0.5);
        Assert.Equal(isSold, _run.Sees("Pay with PayPal"));
    }

    [Fact]
    public void A_pack_that_is_sold_once_leaves_the_shop_and_the_offers()
    {
        Assert.NotNull(_run.Offers.Active.Value);
        _ = _run.Offers.ShowAsync();
        _online.Game.Run(1);
        _run.Page.Save("offer");
        _run.Tap("Deposit $5");
        _run.Tap("Pay with PayPal");
        _online.WaitUntil(() => IsAtCheckout);
        _run.PressOnPage("pay");
        // Both are awaited together, as the offer may vanish at another moment than the result
        // appears.
        _online.WaitUntil(() => _run.Sees("Deposit complete") && _run.Offers.Active.Value is null);
        Assert.DoesNotContain(_run.Shop.Products, pack => pack.Id == "special_offer_1");
    }

    [Fact]
    public void A_pack_that_was_bought_on_another_device_leaves_the_shop_when_the_player_wants_it()
    {
        // The purchase goes straight to the server, past the shop, so the game still shows the
        // offer until the player tries to buy it.
        _online.Await(_run.Page.Session.Server.RequestAsync("shop/iap/debug-purchase", new
        {
            transaction_id = "1", sku_id = "game.zentrix.special_offer_1", currency_code = "USD", localized_price = 500,
        }));
        _ = _run.Offers.ShowAsync();
        _online.Game.Run(1);
        Choose("Deposit $5");
        _online.WaitUntil(() => _run.Sees("You already have this one") && _run.Offers.Active.Value is null);
    }

    [Fact]
    public void A_pending_payment_is_completed_before_a_new_purchase_starts()
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        _run.PressOnPage("pay");
        _online.Faults.Always("paypal/validate-order", Fault.LoseReply);
        Restart();
        Choose("Deposit $10");
        _online.Faults.Clear();
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
        // No second checkout may open: the success shown belongs to the $5 payment, although the
        // player had chosen $10.
        Assert.False(IsAtCheckout);
    }

    /// <summary>
    /// The fixture goes first, because it works on top of the online game.
    /// </summary>
    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }

    /// <summary>
    /// False both when there is no browser screen and when one exists but no longer runs.
    /// </summary>
    bool IsAtCheckout => _run.Page.Root.Find<BrowserScreen>() is { IsRunning: true };

    void Choose(string pack)
    {
        _run.Tap(pack);
        _run.Tap("Pay with PayPal");
    }

    /// <summary>
    /// Starts the program again for the same player. The player must be read before the old fixture
    /// is disposed, and passed on, since the new fixture would otherwise sign in a new guest.
    /// </summary>
    void Restart()
    {
        var player = _run.Player;
        _run.Dispose();
        _online.Restart();
        _run = new(_online, player);
        _online.Game.Run(1);
    }
}
