using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Shop;

/// <summary>Each order is paid at most once, and credited exactly once if it was paid.</summary>
static class Orders
{
    // The reason in the ledger.
    const string Reason = "purchase";

    public static void AddTo(Api api) => api.AddMigrations("orders", """
        create table if not exists orders (
            id text primary key,
            player text references players on delete set null,
            method text not null,
            pack text not null,
            cents integer not null,
            opened integer not null,
            state text not null,
            credited integer
        ) without rowid;
        create index if not exists orders_by_player on orders (player, pack)
        """);

    /// <summary>Number of payments, and the total cash credited for them, including bonus.</summary>
    public static (long Count, decimal Sum) PaidBy(Call call) => (
        call.Data.Value<long>($"select count(*) from orders where player = {call.Player} and state = {OrderState.Paid}"),
        Wallet.CashFrom(call, Reason));

    public static bool IsSoldOut(Call call, Pack pack) => pack.IsOnlyOnce && call.Data.Value<long>($"""
        select count(*) from orders where player = {call.Player} and pack = {pack.Id} and state = {OrderState.Paid}
        """) > 0;

    /// <summary>Opens an order for the pack in the request and returns its ID.</summary>
    public static string Open(Call call, string method)
    {
        var id = Guid.NewGuid().ToString("N");
        TryAdd(call, id, method, Packs.Of(call.Text("item_id")), OrderState.Open);
        return id;
    }

    /// <summary>Returns false if the order already exists.</summary>
    public static bool TryAdd(Call call, string id, string method, Pack pack, OrderState state)
    {
        if (call.Data.Value<string>($"select id from orders where id = {id}") is not null)
            return false;
        if (IsSoldOut(call, pack))
            throw new Refusal("pack_sold_out", "You can buy this pack only once.");
        call.Data.Run($"""
            insert into orders (id, player, method, pack, cents, opened, state)
            values ({id}, {call.Player}, {method}, {pack.Id}, {pack.Cents}, {call.Now}, {state})
            """);
        return true;
    }

    /// <summary>Finds the player's order that the request names.</summary>
    public static Order Of(Call call, string method)
    {
        var id = call.Text("order_id");
        return call.Data.Rows($"""
            select pack, state, opened, credited from orders where id = {id} and player = {call.Player} and method = {method}
            """, row => new Order(
                id,
                Packs.Of(row.GetString(0)),
                Enum.Parse<OrderState>(row.GetString(1)),
                row.GetInt64(2),
                row.IsDBNull(3) ? null : call.ClampDueTime(row.GetInt64(3), Wallet.MaxCreditDelaySeconds))).SingleOrDefault()
            ?? throw new Refusal("order_unknown", "There is no such order.");
    }

    /// <summary>
    /// Marks the order as paid and credits it at the given time. If the pack is sold only once and the player has it already, closes the
    /// order instead.
    /// </summary>
    public static Order Pay(Call call, Order order, long creditAt)
    {
        if (IsSoldOut(call, order.Pack))
            return SetState(call, order, OrderState.Closed);
        Credit(call, order.Id, order.Pack, creditAt);
        return SetState(call, order, OrderState.Paid) with { Credited = creditAt };
    }

    public static Order SetState(Call call, Order order, OrderState state)
    {
        call.Data.Run($"update orders set state = {state} where id = {order.Id}");
        return order with { State = state };
    }

    /// <summary>Credits the pack at the given time, even if the client sends no further request.</summary>
    public static void Credit(Call call, string order, Pack pack, long at)
    {
        Wallet.GiveAt(call, at, Currency.Cash, pack.Cents, Reason, order);
        Wallet.GiveAt(call, at, Currency.Bonus, pack.BonusCash * 100L, Reason, order);
        Wallet.GiveAt(call, at, Currency.Gems, pack.BonusGems, Reason, order);
        call.Data.Run($"update orders set credited = {at} where id = {order}");
    }
}
