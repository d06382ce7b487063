using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Offers;

/// <summary>The special offer. It is shown once a day after the first games, and when the player can't afford an entry.</summary>
public sealed class SpecialOffers : BaseDisposable
{
    const string OfferId = "special_offer_1";
    const string LastStartOfferShowDaySave = "LastStartOfferShowDaySave";
    const string Source = "starter_pack_offer_popup";
    const uint GamesNeeded = 3;

    readonly Session _session;
    readonly PlayerShop _shop;
    readonly ObservableValue<ProductData?> _active = new();

    public SpecialOffers(Session session, PlayerShop shop)
    {
        (_session, _shop) = (session, shop);
        Own(shop.Products.ObserveCountChanged(notifyCurrentCount: true).Subscribe(_ =>
            _active.Value = PlayerShop.IsAvailable ? shop.Products.FirstOrDefault(pack => pack.Id == OfferId) : null));
    }

    /// <summary>Null if there is no offer.</summary>
    public IReadOnlyObservableValue<ProductData?> Active => _active;

    /// <summary>Completes when the player has seen the offer and its result, or immediately if no offer is due.</summary>
    public async Task ShowIfDueAsync()
    {
        var today = App.Clock.UtcNow.DayOfYear;
        if (_session.Player.GamesCount.Value < GamesNeeded || _session.Storage.Load(LastStartOfferShowDaySave, 0) == today) return;
        _session.Storage.Save(LastStartOfferShowDaySave, today);
        await ShowAsync();
    }

    /// <summary>Returns true if the player has accepted the offer and seen the result of the purchase.</summary>
    /// <param name="reason">Term that explains why the offer is shown.</param>
    /// <param name="isRequested">Whether the player has pressed the offer's button in the menu.</param>
    public async Task<bool> ShowAsync(string? reason = null, bool isRequested = false)
    {
        if (_active.Value is not { } pack) return false;
        _session.Analytics.OpenOffer(pack.Id, pack.Title ?? "");
        if (!await WhileAlive(_session.Open(new OfferScreen(pack, reason, isRequested)).Answer)) return false;
        await WhileAlive(_shop.BuyAsync(pack, Source));
        return true;
    }
}
