using LocalServer.Core;

namespace LocalServer.Money;

/// <summary>A ledger of everything gained and spent. Each balance is the sum of its entries.</summary>
static class Wallet
{
    /// <summary>Maximum delay of a scheduled credit, in seconds.</summary>
    public const long MaxCreditDelaySeconds = 60;

    const string Columns = """
        (
            player text not null references players on delete cascade,
            purse text not null,
            amount integer not null,
            reason text not null,
            subject text not null,
            at integer not null
        )
        """;

    public static void AddTo(Api api) => api.AddMigrations("ledger", $"""
        create table if not exists ledger {Columns};
        create index if not exists ledger_by_purse on ledger (player, purse, amount);
        create table if not exists arrivals {Columns};
        create index if not exists arrivals_by_player on arrivals (player, at)
        """);

    public static void Give(Call call, Currency currency, long amount, string reason, string subject = "")
    {
        if (amount != 0)
            call.Data.Run($"insert into ledger values ({call.Player}, {currency}, {amount}, {reason}, {subject}, {call.Now})");
    }

    /// <summary>Schedules a credit, which arrives even if the client sends no further request.</summary>
    public static void GiveAt(Call call, long at, Currency currency, long amount, string reason, string subject)
    {
        if (amount != 0)
            call.Data.Run($"insert into arrivals values ({call.Player}, {currency}, {amount}, {reason}, {subject}, {at})");
    }

    public static void Take(Call call, Currency currency, long amount, string reason, string subject = "")
    {
        if (BalanceOf(call, currency) < amount)
            throw new Refusal("balance_low", "There is not enough on your balance.");
        Give(call, currency, -amount, reason, subject);
    }

    /// <summary>Takes bonus cash first, then withdrawable cash.</summary>
    public static void TakeCash(Call call, long cents, string reason, string subject = "")
    {
        var bonus = Math.Min(cents, BalanceOf(call, Currency.Bonus));
        Take(call, Currency.Bonus, bonus, reason, subject);
        Take(call, Currency.Cash, cents - bonus, reason, subject);
    }

    /// <summary>Refunds everything that was taken for the subject, to the balances it came from.</summary>
    public static void Refund(Call call, string subject) => call.Data.Run($"""
        insert into ledger
        select player, purse, -sum(amount), 'given back', subject, {call.Now} from ledger
        where player = {call.Player} and subject = {subject} group by purse having sum(amount) <> 0
        """);

    public static long BalanceOf(Call call, Currency currency)
    {
        BookArrivals(call);
        return call.Data.Value<long>($"select sum(amount) from ledger where player = {call.Player} and purse = {currency}");
    }

    public static decimal Cash(Call call) => (BalanceOf(call, Currency.Cash) + BalanceOf(call, Currency.Bonus)) / 100m;

    /// <summary>Total cash credited for a reason, including bonus cash.</summary>
    public static decimal CashFrom(Call call, string reason)
    {
        BookArrivals(call);
        return call.Data.Value<long>($"""
            select sum(amount) from ledger where player = {call.Player} and purse in ({Currency.Cash}, {Currency.Bonus}) and reason = {reason}
            """) / 100m;
    }

    /// <summary>Total amount booked for a subject.</summary>
    public static long GivenFor(Call call, Currency currency, string subject) => call.Data.Value<long>(
        $"select sum(amount) from ledger where player = {call.Player} and purse = {currency} and subject = {subject}");

    /// <summary>The balance in the format that many responses share.</summary>
    public static object Balance(Call call) => new
    {
        WithdrawableHardBalance = BalanceOf(call, Currency.Cash) / 100m,
        NonWithdrawableHardBalance = BalanceOf(call, Currency.Bonus) / 100m,
        SoftBalance = BalanceOf(call, Currency.Gems),
    };

    /// <summary>Moves due credits from arrivals to the ledger.</summary>
    static void BookArrivals(Call call)
    {
        // Credits in this range are still pending. Later ones were stored while the clock was ahead; see Call.ClampDueTime.
        var (first, last) = (call.Now + 1, call.Now + MaxCreditDelaySeconds);
        if (call.Data.Run($"insert into ledger select * from arrivals where player = {call.Player} and at not between {first} and {last}") > 0)
            call.Data.Run($"delete from arrivals where player = {call.Player} and at not between {first} and {last}");
    }
}
