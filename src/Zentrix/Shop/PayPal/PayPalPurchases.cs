using Velkor.Zentrix.Browser;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.PayPal;

/// <summary>
/// PayPal purchases, which the player pays on a web page. An open order is stored until the server has confirmed its result. It is checked
/// again at the next start and before the next purchase.
/// </summary>
sealed class PayPalPurchases(Session session, DeepLinks links, PurchaseRecorder recorder) : BaseDisposable
{
    public const string Method = "paypal";

    const string OrderIdArgument = "token";
    const string NotFinishedTransactionIdKey = "NOT_FINISHED_TRANSACTION_ID_KEY";
    const string NotFinishedProductIdKey = "NOT_FINISHED_PRODUCT_ID_KEY";

    IdempotencyKey _orderKey = new();
    Task<(PurchaseResult, ProductData)?> _recovery = Task.FromResult<(PurchaseResult, ProductData)?>(null);

    /// <summary>ID of the open order, or an empty string. The order may come from another device.</summary>
    string UnfinishedOrderId => session.Storage.Load(NotFinishedTransactionIdKey, "");

    ProductData UnfinishedPack => recorder.Find(session.Storage.Load(NotFinishedProductIdKey, ""));

    /// <summary>Checks an order that was left open when the program ended, without showing the result.</summary>
    public void Recover() => _recovery = RecoverAsync();

    /// <summary>Returns the result of an unfinished purchase, if there is one.</summary>
    public async Task<(PurchaseResult Result, ProductData Pack)?> FinishEarlierAsync()
    {
        if (!_recovery.IsCompleted)
        {
            using var waiting = session.ShowWaiting();
            // The player is waiting now, so the result is shown after all.
            if (await WhileAlive(_recovery) is { } ended) return ended;
        }
        if (UnfinishedOrderId == "") return null;
        var pack = UnfinishedPack;
        return (await RequestResultAsync(), pack);
    }

    public async Task<PurchaseResult> BuyAsync(ProductData pack, string source)
    {
        string? refusal = null;
        var order = await CreateOrderAsync(pack, code => refusal = code);
        if (order is null) return recorder.ToResult(pack, refusal);
        if (App.Device.IsDevelopmentEditor)
        {
            recorder.RecordPaid(Method, order.OrderId, pack, balance: null);
            return PurchaseResult.Paid;
        }
        if (!IsSafe(order.CheckoutUrl)) return PurchaseResult.Declined;

        SaveUnfinishedOrder(order.OrderId, pack.Id);
        (recorder.State.Value, recorder.Source.Value) = (PurchaseState.Processing, source);
        using var report = session.DeferReports();
        await CheckOutAsync(order);
        return await RequestResultAsync();
    }

    async Task<(PurchaseResult, ProductData)?> RecoverAsync()
    {
        if (UnfinishedOrderId == "")
        {
            recorder.State.Value = PurchaseState.Available;
            return null;
        }
        recorder.State.Value = PurchaseState.Pending;
        try
        {
            var pack = UnfinishedPack;
            return (RecordResult(await WhileAlive(ValidateAsync(UnfinishedOrderId))), pack);
        }
        catch (Exception error)
        {
            // The order is checked again later.
            Log.Exception(error);
            return null;
        }
    }

    async Task<PayPalCreateOrderResponseData?> CreateOrderAsync(ProductData pack, Action<string> refused)
    {
        using var waiting = session.ShowWaiting();
        _orderKey = _orderKey.ForRequest(pack.Id);
        return await session.WithRetryPromptAsync(
            () => session.Server.RequestAsync<PayPalCreateOrderResponseData>("paypal/purchase-shop-item", new { item_id = pack.Id }, _orderKey), refused);
    }

    /// <summary>Completes when the page reports its result, or when the player closes the screen.</summary>
    async Task CheckOutAsync(PayPalCreateOrderResponseData order)
    {
        var page = session.Open(new BrowserScreen(order.CheckoutUrl));
        page.Node.Own(links.Latest.SubscribeToChanges(link =>
        {
            if (link.Arguments.GetValueOrDefault(OrderIdArgument) == order.OrderId) page.Close();
        }));
        await WhileAlive(page.Closed);
    }

    /// <summary>Requests the result of the order until the server responds or the player cancels.</summary>
    async Task<PurchaseResult> RequestResultAsync()
    {
        recorder.State.Value = PurchaseState.Pending;
        using var waiting = session.ShowWaiting();
        var response = await session.WithRetryPromptAsync(() => ValidateAsync(UnfinishedOrderId));
        return response is null ? PurchaseResult.Pending : RecordResult(response);
    }

    async Task<PayPalValidateOrderResponseData> ValidateAsync(string order)
    {
        try
        {
            return await session.Server.RequestAsync<PayPalValidateOrderResponseData>("paypal/validate-order", new { order_id = order });
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal && !Session.IsTokenRejected(refusal))
        {
            return new(false, null);
        }
    }

    PurchaseResult RecordResult(PayPalValidateOrderResponseData response)
    {
        var (order, pack) = (UnfinishedOrderId, UnfinishedPack);
        SaveUnfinishedOrder("", "");
        recorder.State.Value = PurchaseState.Available;
        if (response.Validated) recorder.RecordPaid(Method, order, pack, response.Balance);
        else recorder.RecordDeclined(Method, order, pack, response.Balance);
        return response.Validated ? PurchaseResult.Paid : PurchaseResult.Declined;
    }

    void SaveUnfinishedOrder(string order, string pack)
    {
        session.Storage.Save(NotFinishedProductIdKey, pack);
        session.Storage.Save(NotFinishedTransactionIdKey, order);
    }

    /// <summary>Payment pages need HTTPS, except for the local server's.</summary>
    bool IsSafe(string page) =>
        Uri.TryCreate(page, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || page.StartsWith(session.Network.ApiHost, StringComparison.Ordinal));
}
