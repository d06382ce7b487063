using LocalServer.Core;

namespace LocalServer.Shop;

/// <summary>The packs in the shop, in display order.</summary>
static class Packs
{
    // Orders refer to packs by ID, so never remove a pack or change its ID. The client has a card for each.
    static readonly Pack[] All =
    [
        new("special_offer_1", "Starter Pack", "Double your deposit", Cash: 5)
        {
            BonusCash = 5,
            BonusGems = 1500,
            IsOffer = true,
            IsOnlyOnce = true,
        },
        new("tokens_2", "Taster", "A few games for cash", Cash: 2) { BonusGems = 200, IsOnlyOnce = true },
        new("tokens_5", "Pocket", "Ten duels", Cash: 5) { BonusGems = 100 },
        new("tokens_10", "Purse", "An evening at the silver table", Cash: 10) { BonusCash = 1, BonusGems = 300, IsHit = true },
        new("tokens_25", "Chest", "Enough for the golden crown", Cash: 25) { BonusCash = 3, BonusGems = 1000 },
        new("tokens_50", "Vault", "For a long season", Cash: 50) { BonusCash = 8, BonusGems = 2500 },
    ];

    public static void AddTo(Api api) => api.Post("shop/list", List);

    public static Pack Of(string id) => Find(pack => pack.Id == id);

    public static Pack OfStore(string id) => Find(pack => pack.StoreId == id);

    static Pack Find(Predicate<Pack> matches) =>
        Array.Find(All, matches) ?? throw new Refusal("pack_unknown", "The shop doesn't sell this.");

    static object List(Call call) => All.Where(pack => !Orders.IsSoldOut(call, pack)).Select(pack => new
    {
        pack.Id,
        StoreId = "",
        pack.Title,
        pack.Description,
        Items = new { Token = $"{pack.Cash}" },
        Bonus = new
        {
            Token = pack.BonusCash > 0 ? $"{pack.BonusCash}" : null,
            Ticket = $"{pack.BonusGems}",
        },
        Iap = new { AppStoreProductId = pack.StoreId, GooglePlayProductId = pack.StoreId },
        ImageUrl = "",
        LocalPrice = $"{pack.Cash}",
        LocalCurrency = "USD",
        pack.IsHit,
        pack.IsOffer,
        pack.IsOnlyOnce,
    });
}
