using LocalServer.Accounts;
using LocalServer.Core;

namespace LocalServer.Money;

/// <summary>Simulates withdrawals without real money. The recipient's details are validated, but not stored.</summary>
static class Withdrawals
{
    public const long MinCents = 5_00;

    public static void AddTo(Api api)
    {
        api.AddMigrations("payouts", """
            create table if not exists payouts (
                id text primary key,
                player text not null references players on delete cascade,
                method text not null,
                cents integer not null,
                at integer not null
            ) without rowid
            """);
        api.Post("withdraw/amount", Amounts);
        api.Post("withdraw/create", ToPayPal);
        api.Post("payment/pix/payout/create", ToPix);
    }

    public static (long Count, decimal Sum) Of(Call call) => (
        call.Data.Value<long>($"select count(*) from payouts where player = {call.Player}"),
        call.Data.Value<long>($"select sum(cents) from payouts where player = {call.Player}") / 100m);

    static object Amounts(Call call)
    {
        var cash = Wallet.BalanceOf(call, Currency.Cash) / 100m;
        var bonus = Wallet.BalanceOf(call, Currency.Bonus) / 100m;
        var gems = Wallet.BalanceOf(call, Currency.Gems);
        return new
        {
            Token = cash,
            Ticket = 0,
            Balance = new
            {
                Base = new { Token = bonus, Ticket = gems },
                Withdrawable = new { Token = cash, Ticket = 0 },
                Total = new { Token = cash + bonus, Ticket = gems },
            },
        };
    }

    static object ToPayPal(Call call)
    {
        EmailAccount.RequireAddress(call);
        return Pay(call, "paypal", call.Cents("amount"));
    }

    static object ToPix(Call call)
    {
        PixDetails.Check(call, "doc_number", "pix_key");
        return Pay(call, "pix", call.Cents("sum"));
    }

    static object Pay(Call call, string method, long cents)
    {
        if (call.Data.Value<string>($"select email from players where id = {call.Player}") is null)
            throw new Refusal("email_missing", "Please confirm your e-mail address first.");
        if (cents < MinCents)
            throw new Refusal("amount_low", $"The smallest payout is {MinCents / 100m:0.00}.");
        var id = Guid.NewGuid().ToString("N");
        Wallet.Take(call, Currency.Cash, cents, "payout", id);
        call.Data.Run($"insert into payouts values ({id}, {call.Player}, {method}, {cents}, {call.Now})");
        return new { TransactionId = id, Balance = Wallet.Balance(call) };
    }
}
