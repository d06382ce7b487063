using Velkor.Zentrix.Account;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop;

/// <summary>Records the result of a purchase in the wallet, the list of packs, local storage and analytics.</summary>
sealed class PurchaseRecorder
{
    const string StateKey = "PURCHASE_STATE";
    const string SourceKey = "PURCHASE_SOURCE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly ObservableList<ProductData> _products;

    public PurchaseRecorder(Session session, PlayerProfile profile, ObservableList<ProductData> products)
    {
        (_session, _profile, _products) = (session, profile, products);
        var storage = session.LocalStorage;
        State.Value = storage.Load(StateKey, PurchaseState.Available);
        Source.Value = storage.Load(SourceKey, AnalyticsValues.DefaultPurchaseSource);
        State.SubscribeToChanges(state => storage.Save(StateKey, state));
        Source.SubscribeToChanges(source => storage.Save(SourceKey, source));
    }

    public ObservableValue<PurchaseState> State { get; } = new();

    /// <summary>Where the purchase was started, for analytics.</summary>
    public ObservableValue<string> Source { get; } = new("");

    /// <summary>Returns a pack. If it is no longer sold, the result has only an ID.</summary>
    public ProductData Find(string id) => _products.FirstOrDefault(pack => pack.Id == id) ?? new() { Id = id };

    public void ReportStart(string type, ProductData pack, string? source, string? skuId = null) => _session.Analytics.PurchaseStart(
        type, pack.Id, source, (double)pack.Deposit, (double)pack.BonusCash, pack.BonusGems, pack.Price, pack.LocalCurrency, skuId);

    /// <summary>Records a paid purchase, with the new balance.</summary>
    public void RecordPaid(string type, string transactionId, ProductData pack, BalanceServerData? balance, string? skuId = null)
    {
        ApplyBalance(type, pack, balance);
        _session.Player.IsPayer.Value = true;
        if (pack.IsOnlyOnce) _products.Remove(pack);
        Report(type, transactionId, pack, AnalyticsValues.PurchaseBankSuccessStatus, skuId);
        // Reloads the total of all payments, which only the server knows, and the balance, which may be outdated after a retry.
        _ = Session.TryAsync(_profile.UpdateBalanceAsync);
    }

    /// <summary>Records a purchase that has failed for good.</summary>
    public void RecordDeclined(string type, string transactionId, ProductData pack, BalanceServerData? balance = null, string? skuId = null)
    {
        ApplyBalance(type, pack, balance);
        Report(type, transactionId, pack, AnalyticsValues.PurchaseBankDeclineStatus, skuId);
    }

    /// <summary>
    /// Converts a refusal to a result. If the player already has a pack that is sold only once, it is removed from the shop.
    /// </summary>
    public PurchaseResult ToResult(ProductData pack, string? code)
    {
        if (code != "pack_sold_out") return PurchaseResult.Declined;
        _products.Remove(pack);
        return PurchaseResult.SoldOut;
    }

    void ApplyBalance(string type, ProductData pack, BalanceServerData? balance) =>
        _session.Wallet.Update(balance, new() { Source = $"bank_{type}", ProductId = pack.Id });

    void Report(string type, string transactionId, ProductData pack, string status, string? skuId) => _session.Analytics.PurchaseBank(
        type, pack.Id, (double)pack.Deposit, (double)pack.BonusCash, pack.BonusGems, pack.Price, pack.LocalCurrency, status, transactionId, skuId);
}
