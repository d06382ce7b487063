using Velkor.Engine.Platform;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.PayPal;
using Velkor.Zentrix.Shop.Pix;

namespace Velkor.Zentrix.Shop;

/// <summary>The shop: lists packs, asks for the payment method, and shows the result of a purchase.</summary>
public sealed class PlayerShop : BaseDisposable
{
    readonly Session _session;
    readonly Configuration _configuration;
    readonly ObservableList<ProductData> _products = [];
    readonly PayPalPurchases _paypal;
    readonly PixPurchases _pix;
    Task _purchase = Task.CompletedTask;
    Task _lateResult = Task.CompletedTask;

    public PlayerShop(Session session, Configuration configuration, PlayerProfile profile, DeepLinks links)
    {
        (_session, _configuration) = (session, configuration);
        Recorder = new(session, profile, _products);
        _paypal = Own(new PayPalPurchases(session, links, Recorder));
        _pix = Own(new PixPurchases(session, Recorder) { PaidLate = pack => _lateResult = ShowLateResultAsync(pack) });
    }

    /// <summary>False on Android, whose store forbids other payment methods.</summary>
    public static bool IsAvailable => App.Device.Kind != DeviceKind.Android;

    public IReadOnlyObservableList<ProductData> Products => _products;

    internal PurchaseRecorder Recorder { get; }

    /// <summary>The payment methods, in display order.</summary>
    PaymentMethod[] Methods =>
        [.. (_configuration.Global.Value?.PaymentMethods ?? []).Select(Read).Where(method => method != PaymentMethod.None).Distinct()];

    public async Task LoadAsync()
    {
        var products = await WhileAlive(_session.Server.RequestAsync<List<ProductData>>("shop/list"));
        _products.Clear();
        foreach (var pack in products) _products.Add(pack);
        _paypal.Recover();
    }

    /// <summary>Completes when the purchase is over and the player has seen the result.</summary>
    /// <param name="pack">One of <see cref="Products"/>.</param>
    /// <param name="source">Where the player found the pack, for analytics.</param>
    public async Task BuyAsync(ProductData pack, string source)
    {
        if (!pack.HasDeposit)
        {
            Log.Error("Try start Paypal purchase without product items by id \"tokens\"!");
            return;
        }
        var method = await WhileAlive(_session.Open(new PurchaseMethodScreen(_session, pack, Methods)).Answer);
        if (method == PaymentMethod.None || !_purchase.IsCompleted) return;
        await (_purchase = BuyAsync(pack, source, method));
    }

    async Task BuyAsync(ProductData pack, string source, PaymentMethod method)
    {
        // An earlier purchase may turn out to be paid. Tell the player before they pay again.
        if (await WhileAlive(_paypal.FinishEarlierAsync()) is { } earlier && earlier.Result != PurchaseResult.Declined)
        {
            await ShowResultAsync(earlier.Result, earlier.Pack);
            return;
        }
        var type = method == PaymentMethod.Pix ? PixPurchases.Method : PayPalPurchases.Method;
        Recorder.Source.Value = $"bank_{type}";
        Recorder.ReportStart(type, pack, source);
        await ShowResultAsync(await WhileAlive(method == PaymentMethod.Pix ? _pix.BuyAsync(pack) : _paypal.BuyAsync(pack, source)), pack);
    }

    /// <summary>Waits for the running purchase and for earlier messages, so that popups don't cover each other.</summary>
    async Task ShowLateResultAsync(ProductData pack)
    {
        // WhenAny, because WhenAll would rethrow the error of a failed purchase, and the message would be lost.
        await WhileAlive(Task.WhenAny(Task.WhenAll(_purchase, _lateResult)));
        await ShowResultAsync(PurchaseResult.Paid, pack);
    }

    Task ShowResultAsync(PurchaseResult result, ProductData pack) => result switch
    {
        PurchaseResult.SoldOut => WhileAlive(_session.Open(new PackSoldOutScreen()).Closed),
        PurchaseResult.Paid => WhileAlive(_session.Open(new PurchaseSuccessfulScreen(pack)).Closed),
        PurchaseResult.Declined => WhileAlive(_session.Open(new PurchaseFailedScreen()).Closed),
        PurchaseResult.Pending => WhileAlive(_session.Open(new PurchasePendingScreen()).Closed),
        _ => Task.CompletedTask,
    };

    static PaymentMethod Read(string method) => method switch
    {
        PayPalPurchases.Method => PaymentMethod.PayPal,
        PixPurchases.Method => PaymentMethod.Pix,
        _ => PaymentMethod.None,
    };
}
