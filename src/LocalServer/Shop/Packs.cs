using LocalServer.Core;

namespace LocalServer.Shop;

/// <summary>What the shop sells, in the order in which players see it.</summary>
static class Packs
{
    // Orders name their pack, so none may go or change its id; the client has a card for each.
    static readonly Pack[] All =
    [
        new("special_offer_1", "Starter Pack", "Double your deposit", Tokens: 5)
        {
            BonusTokens = 5,
            BonusGems = 1500,
            IsOffer = true,
            IsOnlyOnce = true,
        },
        new("tokens_2", "Taster", "A few games for cash", Tokens: 2) { BonusGems = 200, IsOnlyOnce = true },
        new("tokens_5", "Pocket", "Ten duels", Tokens: 5) { BonusGems = 100 },
        new("tokens_10", "Purse", "An evening at the silver table", Tokens: 10) { BonusTokens = 1, BonusGems = 300, IsHit = true },
        new("tokens_25", "Chest", "Enough for the golden crown", Tokens: 25) { BonusTokens = 3, BonusGems = 1000 },
        new("tokens_50", "Vault", "For a long season", Tokens: 50) { BonusTokens = 8, BonusGems = 2500 },
    ];

    public static void AddTo(Api api) => api.Post("shop/list", List);

    public static Pack Of(string id) => Find(pack => pack.Id == id);

    public static Pack OfStore(string id) => Find(pack => pack.StoreId == id);

    static Pack Find(Predicate<Pack> isIt) => Array.Find(All, isIt) ?? throw new Refusal("pack_unknown", "The shop doesn't sell this.");

    static object List(Call call) => All.Where(pack => !Orders.IsSoldOut(call, pack)).Select(pack => new
    {
        pack.Id,
        StoreId = "",
        pack.Title,
        pack.Description,
        Items = new { Token = $"{pack.Tokens}" },
        Bonus = new
        {
            Token = pack.BonusTokens > 0 ? $"{pack.BonusTokens}" : null,
            Ticket = $"{pack.BonusGems}",
        },
        Iap = new { AppStoreProductId = pack.StoreId, GooglePlayProductId = pack.StoreId },
        ImageUrl = "",
        LocalPrice = $"{pack.Tokens}",
        LocalCurrency = "USD",
        pack.IsHit,
        pack.IsOffer,
        pack.IsOnlyOnce,
    });
}
