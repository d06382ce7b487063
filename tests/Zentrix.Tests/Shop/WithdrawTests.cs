using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Shop.Details;
using Velkor.Zentrix.Shop.Withdraw;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Shop;

/// <summary>Takes a player through a payout, and checks what was paid.</summary>
public sealed class WithdrawTests : IDisposable
{
    readonly OnlineGame _online = new();
    WalletFixture _run;

    public WithdrawTests()
    {
        _run = new(_online);
        _online.Await(_run.Page.Session.Server.RequestAsync(
            "shop/iap/debug-purchase", new { transaction_id = "1", sku_id = "game.zentrix.tokens_25", currency_code = "USD", localized_price = 2500 }));
        Restart();
    }

    public enum Then { TheServerAnswersAgain, TheServerIsStartedAnew, ThePlayerClosesTheProgram, ThePlayerAsksAgain }

    public static TheoryData<string, bool, Then> Troubles
    {
        get
        {
            var troubles = new TheoryData<string, bool, Then>();
            foreach (var method in new[] { "PayPal", "Pix" })
                foreach (var isDone in new[] { false, true })
                    foreach (var then in Enum.GetValues<Then>()) troubles.Add(method, isDone, then);
            return troubles;
        }
    }

    [Theory, MemberData(nameof(Troubles))]
    public void A_withdrawal_is_paid_only_once_despite_lost_replies_and_restarts(string method, bool isDone, Then then)
    {
        Assert.Equal(25, _run.Held.Cash);
        OpenSummary(method);
        _online.Faults.Always(method == "Pix" ? "payment/pix/payout/create" : "withdraw/create", isDone ? Fault.LoseReply : Fault.Fail);
        Withdraw();
        _online.WaitUntil(() => _run.Sees("Try again"));
        _online.Game.Run(1);

        if (then == Then.TheServerIsStartedAnew) _online.RestartServer();
        _online.Faults.Clear();
        if (then == Then.ThePlayerClosesTheProgram)
        {
            Restart();
        }
        else if (then == Then.ThePlayerAsksAgain)
        {
            _run.Tap("Not now");
            Assert.True(_run.Sees("We haven't heard back yet"));
            _run.Tap("Got it");
            OpenSummary(method);
            Withdraw();
            _online.WaitUntil(() => _run.Sees("You'd already requested this withdrawal. It was paid only once."));
        }
        else
        {
            _run.Tap("Try again");
            _online.WaitUntil(() => _run.Sees("Withdrawal complete"));
        }

        var isPaid = isDone || then != Then.ThePlayerClosesTheProgram;
        Assert.Equal(isPaid ? 12.5m : 25, _run.Held.Cash);
        _online.WaitUntil(() => _run.Shown == _run.Held);
        Assert.Equal(isPaid ? 12.5 : 0, _run.Profile.WithdrawSum);
    }

    [Fact]
    public void A_withdrawal_completes_without_waiting_for_the_profile_to_reload()
    {
        OpenSummary("PayPal");
        _online.Faults.Next("withdraw/create", Fault.LoseReply);
        _online.Faults.Always("profile/info", Fault.Hang);
        Withdraw();
        _online.WaitUntil(() => _run.Shown.Cash == 12.5m);
        Assert.True(_run.Sees("Withdrawal complete"));
    }

    [Fact]
    public void Analytics_hear_of_a_payout_though_the_balance_is_known_before_the_answer_comes()
    {
        OpenSummary("PayPal");
        var gate = new TaskCompletionSource();
        _online.Faults.Next("withdraw/create", Fault.HoldReply(() => gate.Task));
        Withdraw();
        _online.Game.Run(90);
        _online.WaitUntil(() => _run.Shown.Cash == 12.5m);
        gate.SetResult();
        _online.WaitUntil(() => _run.Sees("Withdrawal complete"));
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains(" source=withdraw ") && line.Contains(" amount=12.5 "));
    }

    [Fact]
    public void A_refusal_is_told_once_and_the_player_can_change_the_amount()
    {
        OpenSummary("PayPal");
        _run.Page.Save("withdraw-summary");
        _online.Faults.Always("withdraw/create", Fault.Answer("""{"success": false, "error": {"code": "balance_low", "text": "No."}}"""));
        _online.Faults.Always("withdraw/amount", Fault.Fail);
        Withdraw();
        _online.WaitUntil(() => _run.Sees("That's more than you can withdraw."));
        _run.Tap("Got it");
        Assert.True(_run.Sees("How much?") || _run.Sees("Minimum withdrawal"));
        _online.WaitUntil(() => _run.Sees("Try again"));
        _run.Tap("Not now");
        Assert.True(WithdrawButton.Interactable);
        Assert.Equal(25, _run.Held.Cash);
    }

    [Fact]
    public void The_withdrawal_limit_follows_the_current_balance()
    {
        OpenSummary("PayPal");
        _run.Write("WithdrawSummary.Amount", "12.50");
        _run.Page.Session.Wallet.Update(new() { WithdrawableHardBalance = 11 });
        Assert.True(_run.Sees("$11"));
        Assert.False(WithdrawButton.Interactable);
    }

    [Fact]
    public void The_withdrawal_form_doesnt_open_if_the_available_amount_cant_be_loaded()
    {
        OpenSummary("PayPal");
        _run.Page.Root.Find<WithdrawSummaryScreen>()!.Close();
        _online.Faults.Always("withdraw/amount", Fault.Fail);
        _ = _run.Withdrawals.StartAsync();
        _online.WaitUntil(() => _run.Sees("Where should it go?"));
        _online.Game.Run(1);
        _run.Tap("To my PayPal account");
        _online.WaitUntil(() => _run.Sees("Try again"));
        _online.Game.Run(1);
        _run.Tap("Not now");
        Assert.Null(_run.Page.Root.Find<WithdrawSummaryScreen>());
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("0", false)]
    [InlineData("4.99", false)]
    [InlineData("5", true)]
    [InlineData("12,50", true)]
    [InlineData("25", true)]
    [InlineData("25.01", false)]
    [InlineData("1,250.00", false)]
    [InlineData("12.505", false)]
    public void Only_valid_amounts_within_the_limits_can_be_withdrawn(string text, bool isPossible)
    {
        OpenSummary("PayPal");
        _run.Write("WithdrawSummary.Amount", text);
        Assert.Equal(isPossible, WithdrawButton.Interactable);
    }

    [Fact]
    public void Pressing_Enter_with_an_invalid_amount_keeps_the_focus_in_the_field()
    {
        OpenSummary("PayPal");
        App.Keyboard.Type("1");
        App.Keyboard.Press(Key.Enter);
        App.Keyboard.Type("2");
        _online.Game.Frame();
        Assert.True(WithdrawButton.Interactable);
    }

    [Theory]
    [InlineData("12345678909", "123.456.789-09")]
    [InlineData("123.456.789-09", "123.456.789-09")]
    [InlineData("12345678000195", "12.345.678/0001-95")]
    [InlineData("123.45678909", null)]
    [InlineData("123456789", null)]
    [InlineData("", null)]
    public void A_taxpayer_number_is_written_with_all_of_its_separators_or_none(string text, string? tidy)
    {
        Assert.Equal(tidy is not null, TaxNumber.IsValid(text));
        Assert.Equal(tidy ?? text, TaxNumber.Tidy(text));
    }

    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }

    Button WithdrawButton => _run.Page.Root.Find<WithdrawSummaryScreen>()!.Node.FindAll<Button>().Single(button => button.Node.Name == "WithdrawSummary.Withdraw");

    /// <summary>Answers all questions on the way to the summary.</summary>
    void OpenSummary(string method)
    {
        _ = _run.Withdrawals.StartAsync();
        _online.WaitUntil(() => _run.Page.Root.Find<AgeRequestScreen>() is not null || _run.Page.Root.Find<WithdrawMethodScreen>() is not null);
        _online.Game.Run(1);
        if (_run.Page.Root.Find<AgeRequestScreen>() is { } age)
        {
            age.Node.FindAll<WheelPicker>().Last().Selected -= 10;
            _online.Game.Run(0.1);
            _run.Tap("Confirm");
        }
        _run.Tap(method == "Pix" ? "To my bank with Pix" : "To my PayPal account");
        if (_run.Page.Root.Find<WithdrawSummaryScreen>() is null)
        {
            if (method == "Pix")
            {
                _run.Write("Payment.FirstName", "Ana");
                _run.Write("Payment.LastName", "Souza");
                _run.Write("Payment.Document", "12345678909");
                _run.Write("Payment.PixKey", "ana");
            }
            else
            {
                _run.Write("Payment.Email", "ana@example.com");
            }
            _run.Tap("Save");
        }
        // The bonus is shown once the server has sent all amounts.
        _online.WaitUntil(() => _run.Page.Root.Find<WithdrawSummaryScreen>()?.Node.FindAll<Label>().Any(label => label.Text == "$6") == true);
        _online.Game.Run(1);
    }

    void Withdraw()
    {
        _run.Write("WithdrawSummary.Amount", "12.50");
        _online.WaitUntil(() => WithdrawButton.Interactable);
        _online.Game.Tap(WithdrawButton);
        _online.Game.Tap(WithdrawButton);
    }

    void Restart()
    {
        var player = _run.Player;
        _run.Dispose();
        _online.Restart();
        _run = new(_online, player);
    }
}
