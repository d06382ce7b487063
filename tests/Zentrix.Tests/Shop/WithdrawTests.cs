using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Shop.Details;
using Velkor.Zentrix.Shop.Withdraw;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

/// <summary>Makes withdrawals fail at every possible point, and then checks what was paid.</summary>
public sealed class WithdrawTests : IDisposable
{
    readonly OnlineGame _online = new();
    WalletFixture _fixture;

    public WithdrawTests()
    {
        _fixture = new(_online);
        _online.Await(_fixture.Test.Session.Server.RequestAsync(
            "shop/iap/debug-purchase", new { transaction_id = "1", sku_id = "game.zentrix.tokens_25", currency_code = "USD", localized_price = 2500 }));
        Restart();
    }

    public static MatrixTheoryData<string, bool, Recovery> Failures => new(["PayPal", "Pix"], [false, true], Enum.GetValues<Recovery>());

    [Theory, MemberData(nameof(Failures))]
    public void A_withdrawal_is_paid_only_once_despite_lost_responses_and_restarts(string method, bool isProcessed, Recovery recovery)
    {
        Assert.Equal(25, _fixture.ServerBalance.Cash);
        OpenSummary(method);
        _online.Faults.Always(method == "Pix" ? "payment/pix/payout/create" : "withdraw/create", isProcessed ? Fault.LoseResponse : Fault.Fail);
        Withdraw();
        _online.WaitUntil(() => _fixture.Sees("Try again"));
        _online.Game.Run(1);

        if (recovery == Recovery.TheServerRestarts) _online.RestartServer();
        _online.Faults.Clear();
        if (recovery == Recovery.TheProgramRestarts)
        {
            Restart();
        }
        else if (recovery == Recovery.ThePlayerStartsAgain)
        {
            _fixture.Tap("Not now");
            Assert.True(_fixture.Sees("We haven't heard back yet"));
            _fixture.Tap("Got it");
            OpenSummary(method);
            Withdraw();
            _online.WaitUntil(() => _fixture.Sees("You'd already requested this withdrawal. It was paid only once."));
        }
        else
        {
            _fixture.Tap("Try again");
            _online.WaitUntil(() => _fixture.Sees("Withdrawal complete"));
        }

        var isPaid = isProcessed || recovery != Recovery.TheProgramRestarts;
        Assert.Equal(isPaid ? 12.5m : 25, _fixture.ServerBalance.Cash);
        _online.WaitUntil(() => _fixture.ShownBalance == _fixture.ServerBalance);
        Assert.Equal(isPaid ? 12.5 : 0, _fixture.Profile.WithdrawSum);
    }

    [Fact]
    public void A_withdrawal_completes_without_waiting_for_the_profile_to_reload()
    {
        OpenSummary("PayPal");
        _online.Faults.Next("withdraw/create", Fault.LoseResponse);
        _online.Faults.Always("profile/info", Fault.Hang);
        Withdraw();
        _online.WaitUntil(() => _fixture.ShownBalance.Cash == 12.5m);
        Assert.True(_fixture.Sees("Withdrawal complete"));
    }

    [Fact]
    public void A_withdrawal_is_reported_even_if_the_balance_arrives_first()
    {
        OpenSummary("PayPal");
        var gate = new TaskCompletionSource();
        _online.Faults.Next("withdraw/create", Fault.HoldResponse(() => gate.Task));
        Withdraw();
        _online.Game.Run(90);
        _online.WaitUntil(() => _fixture.ShownBalance.Cash == 12.5m);
        gate.SetResult();
        _online.WaitUntil(() => _fixture.Sees("Withdrawal complete"));
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains(" source=withdraw ") && line.Contains(" amount=12.5 "));
    }

    [Fact]
    public void A_refused_withdrawal_shows_one_message_and_the_amount_can_be_changed()
    {
        OpenSummary("PayPal");
        _fixture.Test.SaveScreenshot("withdraw-summary");
        _online.Faults.Always("withdraw/create", Fault.Respond("""{"success": false, "error": {"code": "balance_low", "text": "No."}}"""));
        _online.Faults.Always("withdraw/amount", Fault.Fail);
        Withdraw();
        _online.WaitUntil(() => _fixture.Sees("That's more than you can withdraw."));
        _fixture.Tap("Got it");
        Assert.True(_fixture.Sees("How much?") || _fixture.Sees("Minimum withdrawal"));
        _online.WaitUntil(() => _fixture.Sees("Try again"));
        _fixture.Tap("Not now");
        Assert.True(WithdrawButton.Interactable);
        Assert.Equal(25, _fixture.ServerBalance.Cash);
    }

    [Fact]
    public void The_withdrawal_limit_follows_the_current_balance()
    {
        OpenSummary("PayPal");
        _fixture.Write("WithdrawSummary.Amount", "12.50");
        _fixture.Test.Session.Wallet.Update(new() { WithdrawableHardBalance = 11 });
        Assert.True(_fixture.Sees("$11"));
        Assert.False(WithdrawButton.Interactable);
    }

    [Fact]
    public void The_withdrawal_form_doesnt_open_if_the_available_amount_cant_be_loaded()
    {
        OpenSummary("PayPal");
        _fixture.Test.Root.Find<WithdrawSummaryScreen>()!.Close();
        _online.Faults.Always("withdraw/amount", Fault.Fail);
        _ = _fixture.Withdrawals.StartAsync();
        _online.WaitUntil(() => _fixture.Sees("Where should it go?"));
        _online.Game.Run(1);
        _fixture.Tap("To my PayPal account");
        _online.WaitUntil(() => _fixture.Sees("Try again"));
        _online.Game.Run(1);
        _fixture.Tap("Not now");
        Assert.Null(_fixture.Test.Root.Find<WithdrawSummaryScreen>());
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
        _fixture.Write("WithdrawSummary.Amount", text);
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
    public void A_taxpayer_number_is_valid_with_all_of_its_separators_or_none(string text, string? formatted)
    {
        Assert.Equal(formatted is not null, TaxNumber.IsValid(text));
        Assert.Equal(formatted ?? text, TaxNumber.Format(text));
    }

    public void Dispose()
    {
        _fixture.Dispose();
        _online.Dispose();
    }

    Button WithdrawButton => _fixture.Test.Root.Find<WithdrawSummaryScreen>()!.Node.FindAll<Button>().Single(button => button.Node.Name == "WithdrawSummary.Withdraw");

    /// <summary>Answers all questions on the way to the summary.</summary>
    void OpenSummary(string method)
    {
        _ = _fixture.Withdrawals.StartAsync();
        _online.WaitUntil(() => _fixture.Test.Root.Find<AgeRequestScreen>() is not null || _fixture.Test.Root.Find<WithdrawMethodScreen>() is not null);
        _online.Game.Run(1);
        if (_fixture.Test.Root.Find<AgeRequestScreen>() is { } age)
        {
            age.Node.FindAll<WheelPicker>().Last().Selected -= 10;
            _online.Game.Run(0.1);
            _fixture.Tap("Confirm");
        }
        _fixture.Tap(method == "Pix" ? "To my bank with Pix" : "To my PayPal account");
        if (_fixture.Test.Root.Find<WithdrawSummaryScreen>() is null)
        {
            if (method == "Pix")
            {
                _fixture.Write("Payment.FirstName", "Ana");
                _fixture.Write("Payment.LastName", "Souza");
                _fixture.Write("Payment.Document", "12345678909");
                _fixture.Write("Payment.PixKey", "ana");
            }
            else
            {
                _fixture.Write("Payment.Email", "ana@example.com");
            }
            _fixture.Tap("Save");
        }
        // The bonus is shown once the server has sent all amounts.
        _online.WaitUntil(() => _fixture.Test.Root.Find<WithdrawSummaryScreen>()?.Node.FindAll<Label>().Any(label => label.Text == "$6") == true);
        _online.Game.Run(1);
    }

    void Withdraw()
    {
        _fixture.Write("WithdrawSummary.Amount", "12.50");
        _online.WaitUntil(() => WithdrawButton.Interactable);
        _online.Game.Tap(WithdrawButton);
        _online.Game.Tap(WithdrawButton);
    }

    void Restart()
    {
        var player = _fixture.Player;
        _fixture.Dispose();
        _online.Restart();
        _fixture = new(_online, player);
    }
}
