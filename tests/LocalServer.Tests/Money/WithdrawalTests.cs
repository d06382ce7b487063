namespace LocalServer.Tests.Money;

public class WithdrawalTests : ServerTest
{
    [Fact]
    public async Task A_withdrawal_whose_response_was_lost_is_made_only_once()
    {
        var player = await PlayerWithCash(20_00);
        Server.Faults.Next("withdraw/create", Fault.LoseResponse);
        var withdrawal = new { amount = 7.5, email = "ann@example.com" };

        await Assert.ThrowsAsync<HttpRequestException>(() => player.Post("withdraw/create", withdrawal, key: "1"));
        player = await Restart(player);
        var repeated = await player.Post("withdraw/create", withdrawal, key: "1");

        Assert.Equal(12.5m, repeated.GetProperty("balance").GetProperty("withdrawable_hard_balance").GetDecimal());
        Assert.Equal(3m + 12.5m, await player.Cash());
    }

    [Fact]
    public async Task Concurrent_withdrawals_never_exceed_the_balance_or_pay_a_request_twice()
    {
        var player = await PlayerWithCash(33_33);
        var withdrawal = new
        {
            first_name = "Ann", last_name = "Lee", email = "ann@example.com", doc_number = "1", pix_key = "1", sum = 5.01,
        };

        var responses = await Task.WhenAll(Enumerable.Range(0, 40).Select(i => player.Send("payment/pix/payout/create", withdrawal, $"{i / 2}")));

        var paid = responses.Where(response => response.GetProperty("success").GetBoolean())
            .Select(response => response.GetProperty("result").GetProperty("transaction_id").GetString()).ToList();
        Assert.Equal(12, paid.Count);
        Assert.Equal(6, paid.Distinct().Count());
        Assert.Equal(3m + 33.33m - 6 * 5.01m, await player.Cash());
    }

    [Theory]
    [InlineData(4.99, "amount_low")]
    [InlineData(20.01, "balance_low")]
    [InlineData(1e20, "bad_request")]
    [InlineData(-5, "bad_request")]
    public async Task Withdrawals_below_the_minimum_or_above_the_winnings_are_refused(double amount, string refusal)
    {
        var player = await PlayerWithCash(20_00);

        Assert.Equal(refusal, await player.Refused("withdraw/create", new { amount, email = "ann@example.com" }));
        Assert.Equal(23m, await player.Cash());
    }

    async Task<GameClient> PlayerWithCash(long cents)
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("profile/bind-email", new { email = "ann@example.com" });
        await player.Post("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" });
        Credit(player, "Cash", cents);
        return player;
    }
}
