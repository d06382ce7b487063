namespace Velkor.Zentrix.Shop.Offers;

/// <summary>Knows the special offer, and when to show it: once a day after the first games, and to whoever runs out of money.</summary>
public sealed class SpecialOffers : BaseDisposable
{
    const string StarterPackOfferID = "special_offer_1";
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
            _active.Value = PlayerShop.IsAvailable ? shop.Products.FirstOrDefault(pack => pack.Id == StarterPackOfferID) : null));
    }

    /// <summary>Empty when there is nothing to offer.</summary>
    public ReadOnlyObservableValue<ProductData?> Active => _active;

    /// <summary>Ends when the player has seen the offer and what came of it, or at once when it isn't time for one.</summary>
    public async Task ShowStartOfferAsync()
    {
        var today = App.Clock.UtcNow.DayOfYear;
        if (_session.Player.GamesCount.Value < GamesNeeded || _session.Storage.Load(LastStartOfferShowDaySave, 0) == today) return;
        _session.Storage.Save(LastStartOfferShowDaySave, today);
        await ShowAsync();
    }

    /// <summary>True: the player took the offer, and by now knows what came of it.</summary>
    /// <param name="reason">A term for whoever didn't ask for an offer.</param>
    public async Task<bool> ShowAsync(string? reason = null)
    {
        if (_active.Value is not { } pack) return false;
        _session.Analytics.OpenOffer(pack.Id, pack.Title ?? "");
        if (!await Keep(_session.Open(new OfferScreen(pack, reason)).Answer)) return false;
        await Keep(_shop.BuyAsync(pack, Source));
        return true;
    }
}
