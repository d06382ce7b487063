using LocalServer;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Shop;

/// <summary>Pays with a Pix code, with failures at every possible point.</summary>
public sealed class PixTests : IDisposable
{
    readonly OnlineGame _online = new();
    WalletFixture _run;

    public PixTests() => _run = new(_online);

    [Theory]
    [InlineData("create", false)]
    [InlineData("create", true)]
    [InlineData("status", false)]
    [InlineData("status", true)]
    public void A_purchase_can_be_retried_after_a_failed_request_without_paying_twice(string path, bool isDone)
    {
        var before = _run.Held;
        _online.Faults.Always($"payment/pix/purchase/{path}", isDone ? Fault.LoseReply : Fault.Fail);
        GetCode();
        _online.WaitUntil(() => _run.Sees("Try again"));
        _online.Game.Run(1);
        _online.Faults.Clear();
        _run.Tap("Try again");
        _online.WaitUntil(() => _run.Sees("I've paid"));
        _online.Game.Run(5);
        Assert.Equal(before, _run.Held);

        Pay();
        Assert.Equal((before.Cash + 10, before.Bonus + 1, before.Gems + 300), _run.Held);
        Assert.Equal(_run.Held, _run.Shown);
        _online.WaitUntil(() => _run.Page.Session.Player.PaymentsSum.Value == 11);
        Assert.Equal(11, _run.Profile.PaymentSum);
    }

    [Fact]
    public void A_payment_with_unknown_status_is_shown_as_pending_and_not_as_failed()
    {
        PayUnheard();
        // The wallet learns of the money first, but analytics must still report it.
        _online.WaitUntil(() => _run.Shown.Cash == 10);
        _online.Faults.Clear();
        _run.Tap("Check again");
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
        Assert.Equal(_run.Held, _run.Shown);
        Assert.Single(TestAnalytics.Sent(), report => report.StartsWith("currency_earn source=bank_pix amount=10 "));
    }

    [Fact]
    public void A_late_payment_completes_its_purchase_even_after_the_screen_was_closed()
    {
        PayUnheard();
        _run.Tap("Close");
        // The wallet learns of the money first, and must not lose it again.
        _online.WaitUntil(() => _run.Shown.Cash == 10);
        _online.Faults.Clear();
        _online.WaitUntil(() => _run.Shown.Cash < 10 || _run.Sees("Deposit complete"));
        Assert.Equal(10, _run.Shown.Cash);
        _online.WaitUntil(() => _run.Page.Session.Player.PaymentsSum.Value == 11);
        Assert.Contains(TestAnalytics.Sent(), report => report.StartsWith("purchase_bank") && report.Contains("status=success"));
    }

    [Fact]
    public void Late_payments_are_announced_one_by_one_after_the_current_purchase()
    {
        for (var i = 0; i < 2; i++)
        {
            _online.Faults.Always("payment/pix/purchase/status", Fault.Answer("""{"success": true, "result": {"status": "awaiting customer action"} }"""));
            PayUnheard();
            _run.Tap("Close");
        }
        _run.Tap("Deposit $5");
        _run.Tap("Pay with PayPal");
        _online.WaitUntil(() => _run.Sees("Continue in your browser"));
        _online.Faults.Clear();
        _online.WaitUntil(() => TestAnalytics.Sent().Count(report => report.StartsWith("purchase_bank") && report.Contains("status=success")) == 2);
        Assert.False(_run.Sees("Deposit complete"));

        _run.PressOnPage("pay");
        foreach (var sum in new[] { "+$5", "+$11", "+$11" })
        {
            _online.WaitUntil(() => _run.Sees(sum));
            _online.Game.Run(1);
            _run.Tap("Continue");
        }
        Assert.False(_run.Sees("Deposit complete"));
    }

    [Fact]
    public void A_payment_that_comes_late_is_told_though_another_purchase_has_failed()
    {
        PayUnheard();
        _run.Tap("Close");
        using var failure = _run.Shop.Recorder.State.SubscribeToChanges(_ => throw new InvalidOperationException("Nobody expected this"));
        _run.Tap("Deposit $5");
        _run.Tap("Pay with PayPal");
        _online.Faults.Clear();
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
    }

    [Fact]
    public void Details_that_are_refused_can_be_corrected()
    {
        _online.Faults.Next("payment/pix/purchase/create", Fault.Answer("""{"success": false, "error": {"code": "email_wrong", "text": "No."}}"""));
        GetCode();
        _online.WaitUntil(() => _run.Sees("Please check the email address"));
        _run.Write("Payment.Email", "ana.souza@example.com");
        _run.Tap("Get code");
        Pay();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_program_loses_no_payment(bool isPaid)
    {
        var before = _run.Held;
        GetCode();
        _online.WaitUntil(() => _run.Sees("I've paid"));
        _online.Faults.Always("payment/pix/purchase/status", Fault.LoseReply);
        if (isPaid)
        {
            _online.Game.Run(1);
            _run.Tap("I've paid");
            _online.WaitUntil(() => _run.Sees("Payment not received yet"));
        }

        var player = _run.Player;
        _run.Dispose();
        _online.Restart();
        _online.Game.Time.Advance(5);
        _run = new(_online, player);
        Assert.Equal(isPaid ? (before.Cash + 10, before.Bonus + 1, before.Gems + 300) : before, _run.Shown);
    }

    [Fact]
    public void A_code_is_good_for_a_quarter_of_an_hour_and_can_be_copied()
    {
        GetCode();
        _online.WaitUntil(() => _run.Sees("I've paid"));
        _run.Tap("Copy code");
        Assert.StartsWith("ZENTRIX-PIX-", _online.Game.Device.Clipboard);
        _online.Advance(minutes: 16);
        _run.Tap("Get new code");
        Assert.True(_run.Sees("Who's paying?"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Players_can_cancel_while_the_code_is_being_created(bool isDown)
    {
        _online.Faults.Always("payment/pix/purchase/status", isDown ? Fault.Fail : Fault.Answer("""{"success": true, "result": {"status": "new"}}"""));
        GetCode();
        _online.WaitUntil(() => _run.Sees("Making your code"));
        _online.Game.Run(1);
        _run.Tap("Close");
        _online.Advance(minutes: 1);
        Assert.False(_run.Sees("Try again"));
        _online.Faults.Clear();
        _online.Game.Run(5);
        Assert.False(_run.Sees("I've paid"));

        GetCode();
        Pay();
    }

    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }

    void GetCode()
    {
        _run.Tap("Deposit $10");
        _run.Tap("Pay with Pix");
        _run.Write("Payment.FirstName", "Ana");
        _run.Write("Payment.LastName", "Souza");
        _run.Write("Payment.Email", "ana@example.com");
        _run.Write("Payment.Document", "12345678909");
        _run.Tap("Get code");
    }

    /// <summary>The player has paid, but the server's responses about the payment are lost from now on.</summary>
    void PayUnheard()
    {
        GetCode();
        _online.WaitUntil(() => _run.Sees("I've paid"));
        _online.Faults.Always("payment/pix/purchase/status", Fault.LoseReply);
        _run.Tap("I've paid");
        _online.WaitUntil(() => _run.Sees("Payment not received yet"));
        _online.Game.Run(1);
    }

    void Pay()
    {
        _online.WaitUntil(() => _run.Sees("I've paid"));
        _online.Game.Run(1);
        _run.Tap("I've paid");
        _online.WaitUntil(() => _run.Sees("Deposit complete"));
    }
}
