using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Rewards;

/// <summary>Gifts with a cooldown.</summary>
static class Gifts
{
    const long Hour = 60 * 60;

    static readonly Gift[] All =
    [
        new("daily_gift", Cooldown: 20 * Hour, Ads: 0, Reward.Gems(40)),
        new("ads_gift", Cooldown: 2 * Hour, Ads: 1, Reward.Gems(25)),
    ];

    public static void AddTo(Api api)
    {
        api.AddMigrations("gifts", """
            create table if not exists gifts (
                player text not null references players on delete cascade,
                gift text not null,
                claimed integer not null,
                primary key (player, gift)
            ) without rowid
            """);
        api.Post("gifts/list", List);
        api.Post("gifts/claim", Claim);
    }

    static object List(Call call) => All.Select(gift => new
    {
        gift.Id,
        Enabled = true,
        Rewards = new[] { gift.Reward },
        Config = new
        {
            NextClaimDate = NextClaim(call, gift),
            CooldownInSeconds = gift.Cooldown,
            AdsCount = gift.Ads,
            AdsPlacement = gift.Ads > 0 ? "rewarded" : null,
        },
    });

    static object Claim(Call call)
    {
        var id = call.Text("gift_id");
        var gift = All.FirstOrDefault(gift => gift.Id == id) ?? throw new Refusal("gift_unknown", "There is no such gift.");
        if (NextClaim(call, gift) > call.Now)
            throw new Refusal("gift_not_open", "This gift is not ready yet.");
        call.Data.Run($"insert or replace into gifts values ({call.Player}, {gift.Id}, {call.Now})");
        Reward.Give(call, [gift.Reward], gift.Id);
        return new { Balance = Wallet.Balance(call) };
    }

    /// <summary>In the past if the gift was never claimed.</summary>
    static long NextClaim(Call call, Gift gift)
    {
        var last = call.Data.Value<long>($"select claimed from gifts where player = {call.Player} and gift = {gift.Id}");
        return call.ClampDueTime(last + gift.Cooldown, gift.Cooldown);
    }
}
