using LocalServer.Core;

namespace LocalServer.Money;

/// <summary>A ledger of everything gained and spent. A balance is the sum of its rows, so it always adds up.</summary>
static class Wallet
{
    /// <summary>Nothing takes more seconds to arrive.</summary>
    public const long LongestWay = 60;

    const string Entries = """
        (
            player text not null references players on delete cascade,
            purse text not null,
            amount integer not null,
            reason text not null,
            subject text not null,
            at integer not null
        )
        """;

    public static void AddTo(Api api) => api.Tables($"""
        create table if not exists ledger {Entries};
        create index if not exists ledger_by_purse on ledger (player, purse, amount);
        create table if not exists arrivals {Entries};
        create index if not exists arrivals_by_player on arrivals (player, at)
        """);

    public static void Give(Call call, Purse purse, long amount, string reason, string subject = "")
    {
        if (amount != 0)
            call.Data.Run($"insert into ledger values ({call.Player}, {purse}, {amount}, {reason}, {subject}, {call.Now})");
    }

    /// <summary>Gives at a set time, whether anybody asks then or not.</summary>
    public static void GiveAt(Call call, long at, Purse purse, long amount, string reason, string subject)
    {
        if (amount != 0)
            call.Data.Run($"insert into arrivals values ({call.Player}, {purse}, {amount}, {reason}, {subject}, {at})");
    }

    public static void Take(Call call, Purse purse, long amount, string reason, string subject = "")
    {
        if (Holds(call, purse) < amount)
            throw new Refusal("balance_low", "There is not enough on your balance.");
        Give(call, purse, -amount, reason, subject);
    }

    /// <summary>Takes tokens, those first that can't be paid out.</summary>
    public static void TakeTokens(Call call, long cents, string reason, string subject = "")
    {
        var bonus = Math.Min(cents, Holds(call, Purse.Bonus));
        Take(call, Purse.Bonus, bonus, reason, subject);
        Take(call, Purse.Cash, cents - bonus, reason, subject);
    }

    /// <summary>Undoes all that was taken for the subject, into the purses it came from.</summary>
    public static void GiveBack(Call call, string subject) => call.Data.Run($"""
        insert into ledger
        select player, purse, -sum(amount), 'given back', subject, {call.Now} from ledger
        where player = {call.Player} and subject = {subject} group by purse having sum(amount) <> 0
        """);

    public static long Holds(Call call, Purse purse)
    {
        TakeIn(call);
        return call.Data.Value<long>($"select sum(amount) from ledger where player = {call.Player} and purse = {purse}");
    }

    public static decimal Tokens(Call call) => (Holds(call, Purse.Cash) + Holds(call, Purse.Bonus)) / 100m;

    /// <summary>All tokens ever given for a reason.</summary>
    public static decimal TokensFrom(Call call, string reason)
    {
        TakeIn(call);
        return call.Data.Value<long>($"""
            select sum(amount) from ledger where player = {call.Player} and purse in ({Purse.Cash}, {Purse.Bonus}) and reason = {reason}
            """) / 100m;
    }

    /// <summary>The balance as the client reads it in many answers.</summary>
    public static object Balance(Call call) => new
    {
        WithdrawableHardBalance = Holds(call, Purse.Cash) / 100m,
        NonWithdrawableHardBalance = Holds(call, Purse.Bonus) / 100m,
        SoftBalance = Holds(call, Purse.Gems),
    };

    /// <summary>Enters what has arrived meanwhile.</summary>
    static void TakeIn(Call call)
    {
        // Only these are still on their way, by the same rule as in Call.Due.
        var (first, last) = (call.Now + 1, call.Now + LongestWay);
        if (call.Data.Run($"insert into ledger select * from arrivals where player = {call.Player} and at not between {first} and {last}") > 0)
            call.Data.Run($"delete from arrivals where player = {call.Player} and at not between {first} and {last}");
    }
}
