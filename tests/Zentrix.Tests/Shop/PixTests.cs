using System.Numerics;
using LocalServer;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

/// <summary>Pays with a Pix code, with failures at every possible point.</summary>
public sealed class PixTests : IDisposable
{
    readonly OnlineGame _online = new();
    WalletFixture _fixture;

    public PixTests() => _fixture = new(_online);

    /// <summary>
    /// Covers both requests, each either failing or being processed with its response lost. In the
    /// second case the server may already know the purchase, so the retry must go on with it.
    /// </summary>
    [Theory]
    [InlineData("create", false)]
    [InlineData("create", true)]
    [InlineData("status", false)]
    [InlineData("status", true)]
    public void A_purchase_can_be_retried_after_a_failed_request_without_paying_twice(string path, bool isProcessed)
    {
        var before = _fixture.ServerBalance;
        _online.Faults.Always($"payment/pix/purchase/{path}", isProcessed ? Fault.LoseResponse : Fault.Fail);
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("Try again"));
        _online.Game.Run(1);
        _online.Faults.Clear();
        _fixture.Tap("Try again");
        _online.WaitUntil(() => _fixture.Sees("I've paid"));
        _online.Game.Run(5);
        // Having a code is not yet a payment, so five seconds later the balance must be unchanged.
        Assert.Equal(before, _fixture.ServerBalance);

        Pay();
        Assert.Equal((before.Cash + 10, before.Bonus + 1, before.Gems + 300), _fixture.ServerBalance);
        Assert.Equal(_fixture.ServerBalance, _fixture.ShownBalance);
        // The sum is 11 for a pack that adds 10 cash and 1 bonus.
        _online.WaitUntil(() => _fixture.Test.Session.Player.PaymentsSum.Value == 11);
        Assert.Equal(11, _fixture.Profile.PaymentSum);
    }

    [Fact]
    public void A_payment_with_unknown_status_is_shown_as_pending_and_not_as_failed()
    {
        PayWithLostResponses();
        // The wallet learns of the money first, but analytics must still report it.
        _online.WaitUntil(() => _fixture.ShownBalance.Cash == 10);
        _online.Faults.Clear();
        _fixture.Tap("Check again");
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
        Assert.Equal(_fixture.ServerBalance, _fixture.ShownBalance);
        Assert.Single(TestAnalytics.Sent(), report => report.StartsWith("currency_earn source=bank_pix amount=10 "));
    }

    [Fact]
    public void A_late_payment_completes_its_purchase_even_after_the_screen_was_closed()
    {
        PayWithLostResponses();
        _fixture.Tap("Close");
        // The wallet learns of the money first, and must not lose it again.
        _online.WaitUntil(() => _fixture.ShownBalance.Cash == 10);
        _online.Faults.Clear();
        // The wait also ends when the balance drops, so even a short dip is caught by the
        // assertion below instead of being missed.
        _online.WaitUntil(() => _fixture.ShownBalance.Cash < 10 || _fixture.Sees("Deposit complete"));
        Assert.Equal(10, _fixture.ShownBalance.Cash);
        _online.WaitUntil(() => _fixture.Test.Session.Player.PaymentsSum.Value == 11);
        Assert.Contains(TestAnalytics.Sent(), report => report.StartsWith("purchase_bank") && report.Contains("status=success"));
    }

    /// <summary>
    /// Leaves two Pix payments of $10 pending, then opens a $5 PayPal purchase on top. The late
    /// ones may be recorded at once, but their screens must wait until the current purchase is
    /// finished.
    /// </summary>
    [Fact]
    public void Late_payments_are_announced_one_by_one_after_the_current_purchase()
    {
        for (var i = 0; i < 2; i++)
        {
            // In the second round this takes the place of the lost responses from the first. With
            // those still in force, the status request would fail and the new code would not be
            // shown.
            _online.Faults.Always("payment/pix/purchase/status", Fault.Respond("""{"success": true, "result": {"status": "awaiting customer action"} }"""));
            PayWithLostResponses();
            _fixture.Tap("Close");
        }
        _fixture.Tap("Deposit $5");
        _fixture.Tap("Pay with PayPal");
        _online.WaitUntil(() => _fixture.Sees("Continue in your browser"));
        _online.Faults.Clear();
        // Both payments are known by now, so the missing screen below means that it is being held
        // back, not that the result is late.
        _online.WaitUntil(() => TestAnalytics.Sent().Count(report => report.StartsWith("purchase_bank") && report.Contains("status=success")) == 2);
        Assert.False(_fixture.Sees("Deposit complete"));

        _fixture.PressOnPage("pay");
        // The current purchase comes first, then the two late ones, each shown as 10 cash plus 1
        // bonus = $11. Only "Continue" brings up the next.
        foreach (var sum in new[] { "+$5", "+$11", "+$11" })
        {
            _online.WaitUntil(() => _fixture.Sees(sum));
            _online.Game.Run(1);
            _fixture.Tap("Continue");
        }
        Assert.False(_fixture.Sees("Deposit complete"));
    }

    [Fact]
    public void A_late_payment_is_announced_even_if_another_purchase_has_failed()
    {
        PayWithLostResponses();
        _fixture.Tap("Close");
        // Throws when the recorder's state changes, which makes the PayPal purchase fail inside
        // the game. The subscription lasts until the end of the test.
        using var failure = _fixture.Shop.Recorder.State.SubscribeToChanges(_ => throw new InvalidOperationException("Test"));
        _fixture.Tap("Deposit $5");
        _fixture.Tap("Pay with PayPal");
        _online.Faults.Clear();
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
    }

    /// <summary>
    /// The fault hits only the next create request, so the second attempt reaches the server. The
    /// message shown goes with the error code, not with the server's text "No.".
    /// </summary>
    [Fact]
    public void Refused_payment_details_can_be_corrected()
    {
        _online.Faults.Next("payment/pix/purchase/create", Fault.Respond("""{"success": false, "error": {"code": "email_wrong", "text": "No."}}"""));
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("Please check the email address"));
        _fixture.Write("Payment.Email", "ana.souza@example.com");
        _fixture.Tap("Get code");
        Pay();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_program_loses_no_payment(bool isPaid)
    {
        var before = _fixture.ServerBalance;
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("I've paid"));
        _online.Faults.Always("payment/pix/purchase/status", Fault.LoseResponse);
        if (isPaid)
        {
            _online.Game.Run(1);
            _fixture.Tap("I've paid");
            _online.WaitUntil(() => _fixture.Sees("Payment not received yet"));
        }

        // Must be read before the fixture is disposed, so that the next run signs in the same
        // player.
        var player = _fixture.Player;
        _fixture.Dispose();
        _online.Restart();
        _online.Game.Time.Advance(5);
        _fixture = new(_online, player);
        // Checked without waiting: the balance has to be right as soon as the new run has loaded.
        Assert.Equal(isPaid ? (before.Cash + 10, before.Bonus + 1, before.Gems + 300) : before, _fixture.ShownBalance);
    }

    [Fact]
    public void A_Pix_code_can_be_copied_and_expires_after_15_minutes()
    {
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("I've paid"));
        _online.Game.Run(1);
        // A tap in the corner, outside the buttons, must not close the screen, as the next step
        // needs its "Copy code" button.
        _online.Game.Tap(Vector2.One);
        _fixture.Tap("Copy code");
        Assert.StartsWith("ZENTRIX-PIX-", _online.Game.Device.Clipboard);
        // One minute more than the code's lifetime of 15.
        _online.Advance(minutes: 16);
        _fixture.Tap("Get new code");
        Assert.True(_fixture.Sees("Who's paying?"));
    }

    /// <summary>
    /// Both faults keep the code from becoming ready, either by failing or by answering "new" again
    /// and again, so the player can cancel during the wait.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Players_can_cancel_while_the_code_is_being_created(bool isDown)
    {
        _online.Faults.Always("payment/pix/purchase/status", isDown ? Fault.Fail : Fault.Respond("""{"success": true, "result": {"status": "new"}}"""));
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("Creating your code"));
        _online.Game.Run(1);
        _online.Game.Tap(Vector2.One);
        _fixture.Tap("Close");
        _online.Advance(minutes: 1);
        // A cancelled purchase must stay silent: no offer to retry while the fault lasts, and no
        // code once it is gone.
        Assert.False(_fixture.Sees("Try again"));
        _online.Faults.Clear();
        _online.Game.Run(5);
        Assert.False(_fixture.Sees("I've paid"));

        // A new purchase must work from start to end after the cancelled one.
        GetCode();
        Pay();
    }

    public void Dispose()
    {
        _fixture.Dispose();
        _online.Dispose();
    }

    /// <summary>
    /// Goes from the wallet to the sent form, but doesn't wait for the code; callers wait for the
    /// text that they expect, which may be an error.
    /// </summary>
    void GetCode()
    {
        _fixture.Tap("Deposit $10");
        _fixture.Tap("Pay with Pix");
        _fixture.Write("Payment.FirstName", "Ana");
        _fixture.Write("Payment.LastName", "Souza");
        _fixture.Write("Payment.Email", "ana@example.com");
        _fixture.Write("Payment.Document", "12345678909");
        _fixture.Tap("Get code");
    }

    /// <summary>Pays, but the server's responses about the payment are lost from now on.</summary>
    void PayWithLostResponses()
    {
        GetCode();
        _online.WaitUntil(() => _fixture.Sees("I've paid"));
        // Set only after the code is on screen, since a failing status request before that leads
        // to "Try again" instead.
        _online.Faults.Always("payment/pix/purchase/status", Fault.LoseResponse);
        _fixture.Tap("I've paid");
        _online.WaitUntil(() => _fixture.Sees("Payment not received yet"));
        _online.Game.Run(1);
    }

    /// <summary>
    /// Expects that a code has been requested. It waits for that code first, so it can directly
    /// follow GetCode.
    /// </summary>
    void Pay()
    {
        _online.WaitUntil(() => _fixture.Sees("I've paid"));
        _online.Game.Run(1);
        _fixture.Tap("I've paid");
        _online.WaitUntil(() => _fixture.Sees("Deposit complete"));
    }
}
