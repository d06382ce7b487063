/*
 * Plays through PayPal deposits from choosing a pack to the balance, against a local server with
 * injected faults. Choose opens the checkout in a BrowserScreen, PressOnPage answers it, and the
 * client then has the order validated. Restart replaces the game and the fixture but keeps the
 * player, so what is pending has to survive in storage or on the server. The tests compare the
 * balance on the server with the one shown.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Browser;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

/// <summary>Makes purchases fail at every possible point, and then checks the player's money.</summary>
public sealed class PayPalTests : IDisposable
{
    readonly OnlineGame _online = new();
    /// <summary>
    /// Not readonly, because Restart replaces it; a test must not hold on to the old one.
    /// </summary>
    WalletFixture _fixture;

    public PayPalTests() => _fixture = new(_online);

    /// <summary>
    /// Combines both requests of a purchase with being processed or not and with all ways to
    /// recover.
    /// </summary>
    public static MatrixTheoryData<string, bool, Recovery> Failures => new(["purchase-shop-item", "validate-order"], [false, true], Enum.GetValues<Recovery>());

    [Theory, MemberData(nameof(Failures))]
    public void Players_get_exactly_what_they_paid_for_despite_failures_and_restarts(string path, bool isProcessed, Recovery recovery)
    {
        var before = _fixture.ServerBalance;
        // LoseResponse lets the server do its work but keeps the answer from the client, while
        // Fail stops the request before that. The client can't tell them apart, yet must neither
        // lose a payment nor count it twice.
        _online.Faults.Always($"paypal/{path}", isProcessed ? Fault.LoseResponse : Fault.Fail);
        Choose("Deposit $10");
        // Becomes true only once the checkout has opened. If purchase-shop-item fails, it is still
        // false after the first attempt.
        var isPaid = false;
        PayIfAsked();

        // The server restarts while the fault is still active, so no retry can get through before.
        if (recovery == Recovery.TheServerRestarts) _online.RestartServer();
        _online.Faults.Clear();
        if (recovery == Recovery.TheProgramRestarts)
        {
            Restart();
        }
        else if (recovery == Recovery.ThePlayerStartsAgain)
        {
            _fixture.Tap("Not now");
            // After paying, the outcome is unknown and the player is told so; without a checkout
            // no money was spent and the deposit has simply failed.
            _online.WaitUntil(() => _fixture.Sees(isPaid ? "We're still checking" : "Your deposit didn't go through"));
            _fixture.Tap("Got it");
            // If the first attempt was paid, this completes it instead of opening another
            // checkout, so the balance still rises by 10 only once.
            Choose("Deposit $10");
            PayIfAsked();
            Assert.True(_fixture.Sees("Deposit complete"));
        }
        else
        {
            _fixture.Tap("Try again");
            PayIfAsked();
            Assert.True(_fixture.Sees("Deposit complete"));
        }

        // A paid $10 pack adds 10 cash, 1 bonus and 300 gems. Unpaid, which happens if the program
        // restarts before the checkout, nothing may change.
        var expected = isPaid ? (before.Cash + 10, before.Bonus + 1, before.Gems + 300) : before;
        _online.WaitUntil(() => _fixture.ShownBalance == expected);
        Assert.Equal(expected, _fixture.ServerBalance);
        var paid = isPaid ? 11d : 0;
        _online.WaitUntil(() => _fixture.Test.Session.Player.PaymentsSum.Value == paid);
        Assert.Equal(paid, _fixture.Profile.PaymentSum);
        // Retries and restarts must not repeat the success report, nor may an unpaid purchase send
        // one.
        Assert.Equal(isPaid ? 1 : 0, TestAnalytics.Sent().Count(report => report.StartsWith("purchase_bank") && report.Contains("status=success")));
        Assert.All(TestAnalytics.Sent().Where(report => report.StartsWith("purchase_")), report => Assert.Contains(" type=paypal ", report));

        // Pays if the checkout opens, and returns when the purchase has either failed or been
        // completed. The condition itself presses the button, because it can't be known beforehand
        // whether there will be a checkout.
        void PayIfAsked()
        {
            _online.WaitUntil(() =>
            {
                if (IsAtCheckout)
                {
                    isPaid = true;
                    _fixture.PressOnPage("pay");
                }
                return _fixture.Sees("Try again") || _fixture.Sees("Deposit complete");
            });
            _online.Game.Run(1);
        }
    }

    [Theory]
    [InlineData("pay", true)]
    [InlineData("cancel", false)]
    [InlineData(null, false)]
    public void Closing_the_program_at_the_checkout_loses_no_payment(string? choice, bool isPaid)
    {
        var before = _fixture.ServerBalance;
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // Set before the choice on the page, so the client can't get the order validated before it
        // is restarted.
        _online.Faults.Always("paypal/validate-order", Fault.Fail);
        if (choice is not null) _fixture.PressOnPage(choice);
        Restart();
        // The payment has to be credited within this minute although validation by the client
        // still fails, so the server must complete it by itself.
        _online.Advance(minutes: 1);
        var expected = isPaid ? (before.Cash + 5, before.Bonus, before.Gems + 100) : before;
        Assert.Equal(expected, _fixture.ServerBalance);

        _online.Faults.Clear();
        Restart();
        _online.WaitUntil(() => _fixture.ShownBalance == expected);
        // Another start must not credit the payment again.
        Restart();
        Assert.Equal(_fixture.ServerBalance, _fixture.ShownBalance);
    }

    [Fact]
    public void A_deposit_is_reported_even_if_the_balance_arrives_first()
    {
        var (gate, before) = (new TaskCompletionSource(), _fixture.ShownBalance.Cash);
        // Holds back the reply to the validation until the gate opens, so that the balance gets to
        // the player by another way first.
        _online.Faults.Next("paypal/validate-order", Fault.HoldResponse(() => gate.Task));
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        _fixture.PressOnPage("pay");
        _online.Game.Run(90);
        _online.WaitUntil(() => _fixture.ShownBalance.Cash == before + 5);
        gate.SetResult();
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
        // The balance was already up to date when the reply came, but the deposit still has to be
        // reported, once and with its own source.
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_earn source=bank_paypal amount=5 "));
    }

    [Fact]
    public void Unrelated_links_dont_end_the_checkout_but_closing_it_unpaid_does()
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // A success link for another order, a cancel link without a token and a link for something
        // else: none belongs to this order.
        foreach (var link in new[] { "zentrix://paypal-success?token=another&PayerID=1", "zentrix://paypal-cancel", "zentrix://open?screen=main" })
            App.Lifecycle.OpenLink(link);
        _online.Game.Run(1);
        Assert.True(IsAtCheckout);

        _fixture.Tap("Back to game");
        _online.WaitUntil(() => _fixture.Sees("Your deposit didn't go through"));
    }

    [Fact]
    public void The_checkout_ignores_links_after_the_session_has_ended()
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        var page = _fixture.Test.Root.Find<BrowserScreen>()!;
        // The link carries the real order, so it would end the checkout if the session were still
        // running.
        var order = _fixture.Test.Session.Storage.Load("NOT_FINISHED_TRANSACTION_ID_KEY", "");
        _fixture.Test.Session.Dispose();
        _online.Game.Frame();
        App.Lifecycle.OpenLink($"zentrix://paypal-success?token={order}");
        Assert.False(page.Closed.IsCompleted);
    }

    /// <summary>
    /// A refusal of the order is final. A rejected token says nothing about the order, so the
    /// payment may still have gone through and remains pending.
    /// </summary>
    [Theory]
    [InlineData("order_expired", "Your deposit didn't go through")]
    [InlineData("token_invalid", "We're still checking")]
    public void A_refused_order_fails_but_a_rejected_token_leaves_it_pending(string code, string result)
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // The space between the last braces is needed: in a $$ string, two of them in a row would
        // be read as the end of an interpolation.
        _online.Faults.Always("paypal/validate-order", Fault.Respond($$"""{"success": false, "error": {"code": "{{code}}"} }"""));
        _online.Game.Run(1);
        _fixture.Tap("Back to game");
        _online.WaitUntil(() => _fixture.Sees(result));
    }

    /// <summary>
    /// The server names the checkout address, but neither plain http nor a file is opened; the
    /// deposit fails and the device gets no address.
    /// </summary>
    [Theory]
    [InlineData("http://pay.test/checkout")]
    [InlineData("file:///etc/passwd")]
    public void Insecure_checkout_addresses_are_not_opened(string page)
    {
        _online.Faults.Next("paypal/purchase-shop-item", Fault.Respond($$"""{"success": true, "result": {"order_id": "1", "checkout_url": "{{page}}"} }"""));
        Choose("Deposit $10");
        _online.WaitUntil(() => _fixture.Sees("Your deposit didn't go through"));
        Assert.Empty(_online.Game.Device.OpenedUrls);
    }

    [Fact]
    public void Purchases_in_the_development_editor_change_no_balance()
    {
        // In the editor the purchase completes without a checkout, and neither the server's
        // balance nor the shown one moves.
        _online.Game.Device.IsDevelopmentEditor = true;
        var before = _fixture.ServerBalance;
        Choose("Deposit $10");
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
        Assert.Empty(_online.Game.Device.OpenedUrls);
        Assert.Equal((before, before), (_fixture.ServerBalance, _fixture.ShownBalance));
    }

    [Theory]
    [InlineData("token", true)]
    [InlineData("ticket", false)]
    public void Only_packs_with_a_cash_amount_can_be_bought(string currency, bool isSold)
    {
        // The amount is "0" in both cases, so the kind of currency decides. The task isn't awaited
        // because it goes on while the player chooses how to pay.
        _ = _fixture.Shop.BuyAsync(new() { Id = "gems", Items = new() { [currency] = "0" } }, "wallet_tab");
        _online.Game.Run(0.5);
        Assert.Equal(isSold, _fixture.Sees("Pay with PayPal"));
    }

    [Fact]
    public void A_one_time_pack_disappears_from_shop_and_offers_once_it_is_bought()
    {
        Assert.NotNull(_fixture.Offers.Active.Value);
        _ = _fixture.Offers.ShowAsync();
        // Time has to pass here, since a fresh popup ignores presses.
        _online.Game.Run(1);
        _fixture.Test.SaveScreenshot("offer");
        _fixture.Tap("Deposit $5");
        _fixture.Tap("Pay with PayPal");
        _online.WaitUntil(() => IsAtCheckout);
        _fixture.PressOnPage("pay");
        // The offer may disappear a little later than the message appears, so both are awaited.
        _online.WaitUntil(() => _fixture.Sees("Deposit complete") && _fixture.Offers.Active.Value is null);
        Assert.DoesNotContain(_fixture.Shop.Products, pack => pack.Id == "special_offer_1");
    }

    [Fact]
    public void A_pack_already_bought_on_another_device_disappears_when_the_player_chooses_it()
    {
        // Buys the pack directly on the server. The client doesn't hear of it and still shows the
        // offer until the player chooses it.
        _online.Await(_fixture.Test.Session.Server.RequestAsync("shop/iap/debug-purchase", new
        {
            transaction_id = "1", sku_id = "game.zentrix.special_offer_1", currency_code = "USD", localized_price = 500,
        }));
        _ = _fixture.Offers.ShowAsync();
        _online.Game.Run(1);
        Choose("Deposit $5");
        _online.WaitUntil(() => _fixture.Sees("You already have this one") && _fixture.Offers.Active.Value is null);
    }

    [Fact]
    public void A_pending_payment_is_completed_before_a_new_purchase_starts()
    {
        Choose("Deposit $5");
        _online.WaitUntil(() => IsAtCheckout);
        // The server gets the validation but the client never sees the answer, so the $5 order is
        // still pending after the restart.
        _online.Faults.Always("paypal/validate-order", Fault.LoseResponse);
        _fixture.PressOnPage("pay");
        Restart();
        Choose("Deposit $10");
        // The pending order can be completed from here on. The message then appears without a
        // checkout, so it belongs to the $5 payment and not to the new $10 one.
        _online.Faults.Clear();
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
        Assert.False(IsAtCheckout);
    }

    public void Dispose()
    {
        _fixture.Dispose();
        _online.Dispose();
    }

    /// <summary>
    /// The screen alone isn't enough; its page has to be running too.
    /// </summary>
    bool IsAtCheckout => _fixture.Test.Root.Find<BrowserScreen>() is { IsRunning: true };

    /// <summary>
    /// Returns before the checkout is open, so callers wait for IsAtCheckout or for a message.
    /// </summary>
    void Choose(string pack)
    {
        _fixture.Tap(pack);
        _fixture.Tap("Pay with PayPal");
    }

    /// <summary>
    /// Simulates closing and reopening the program. The player has to be read before the fixture is
    /// disposed, and the new fixture needs the restarted game. Faults are not cleared here; tests
    /// do that when they want the next attempt to succeed.
    /// </summary>
    void Restart()
    {
        var player = _fixture.Player;
        _fixture.Dispose();
        _online.Restart();
        _fixture = new(_online, player);
        _online.Game.Run(1);
    }
}
