using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>
/// Pix purchases, paid with a code in a banking app. The server credits payments without further requests, so a missing response means
/// "pending", not "failed".
/// </summary>
sealed class PixPurchases(Session session, PurchaseRecorder recorder) : BaseDisposable
{
    public const string Method = "pix";

    const double SecondsBetweenCodeChecks = 3;
    const double SecondsBetweenPaymentChecks = 2;
    const double PaymentTimeoutSeconds = 5;
    const double SecondsBetweenLateChecks = 10;
    const double LatePaymentTimeoutSeconds = 15 * 60;

    IdempotencyKey _orderKey = new();

    /// <summary>Called when a payment arrives after the player has stopped waiting.</summary>
    public required Action<ProductData> PaidLate { get; init; }

    public async Task<PurchaseResult> BuyAsync(ProductData pack)
    {
        var form = new PixPayerScreen();
        while (true)
        {
            var payer = await WhileAlive(session.Open(form).Answer);
            if (payer is null) return PurchaseResult.Canceled;
            var waiting = session.Open(new PixWaitingScreen("PixPurchase.Preparing"));
            string? refusal = null;
            var preparing = PrepareAsync(payer, pack, waiting, code => refusal = code);
            if (!await TryAwaitAsync(preparing, waiting)) return PurchaseResult.Canceled;
            var (order, status) = await preparing;
            if (refusal is "email_wrong" or "details_missing")
            {
                form = new(payer, refusal);
                continue;
            }
            if (status is null) return recorder.ToResult(pack, refusal);
            if (App.Device.IsDevelopmentEditor) return RecordResult(order, pack, status, isPaid: true);
            if (!status.IsAwaited && !status.IsPaid) return RecordResult(order, pack, status, isPaid: false);

            var answer = await WhileAlive(session.Open(new PixCodeScreen(status.QrCodeData ?? "", pack.PriceText)).Answer);
            if (answer == PixCodeAnswer.Paid) return await VerifyAsync(order, pack);
            if (answer == PixCodeAnswer.Closed || !await WhileAlive(session.Open(new PixExpiredScreen()).Answer)) return PurchaseResult.Canceled;
            form = new();
        }
    }

    /// <summary>
    /// Creates an order and polls until its code is ready. The status is null if the server refuses or the player cancels. Stops if the
    /// player closes the screen.
    /// </summary>
    async Task<(string Order, PixStatus? Status)> PrepareAsync(PixPayer payer, ProductData pack, PixWaitingScreen waiting, Action<string> refused)
    {
        _orderKey = _orderKey.ForRequest((payer, pack.Id));
        var order = await RequestAsync<PixOrder>("create", _orderKey, new
        {
            first_name = payer.FirstName,
            last_name = payer.LastName,
            email = payer.Email,
            doc_number = payer.Document,
            item_id = pack.Id,
        });
        if (order is null) return ("", null);

        while (true)
        {
            // The local server treats the next status request after the code as the payment. Retries share an idempotency key, so that they
            // don't count as that request.
            var status = await RequestAsync<PixStatus>("status", new(), new { order.OrderId });
            if (status is not { IsNew: true } || App.Device.IsDevelopmentEditor) return (order.OrderId, status);
            await WhileAlive(App.Clock.Unscaled.Delay(SecondsBetweenCodeChecks));
        }

        Task<T?> RequestAsync<T>(string path, IdempotencyKey key, object request) where T : class => session.WithRetryPromptAsync(
            () => session.Server.RequestAsync<T>($"payment/pix/purchase/{path}", request, key).While(() => !waiting.Closed.IsCompleted), refused);
    }

    /// <summary>Waits for the task, then closes the screen. Returns false if the player has closed it first.</summary>
    async Task<bool> TryAwaitAsync(Task work, PixWaitingScreen waiting)
    {
        await WhileAlive(Task.WhenAny(work, waiting.Closed));
        waiting.Close();
        return work.IsCompleted;
    }

    /// <summary>Polls for the payment until it arrives or the player stops waiting.</summary>
    async Task<PurchaseResult> VerifyAsync(string order, ProductData pack)
    {
        using var report = session.DeferReports();
        do
        {
            var waiting = session.Open(new PixWaitingScreen("PixPurchase.Verifying"));
            var payment = AwaitPaymentAsync(order);
            if (await TryAwaitAsync(payment, waiting) && await payment is { } status) return RecordResult(order, pack, status, status.IsPaid);
        }
        while (await WhileAlive(session.Open(new PixTimeoutScreen()).Answer));
        AwaitLatePayment(order, pack);
        return PurchaseResult.Canceled;
    }

    async void AwaitLatePayment(string order, ProductData pack)
    {
        for (var end = App.Clock.UnscaledTime + LatePaymentTimeoutSeconds; App.Clock.UnscaledTime < end;)
        {
            await WhileAlive(App.Clock.Unscaled.Delay(SecondsBetweenLateChecks));
            if (await AwaitPaymentAsync(order) is not { } status) continue;
            if (RecordResult(order, pack, status, status.IsPaid) == PurchaseResult.Paid) PaidLate(pack);
            return;
        }
    }

    async Task<PixStatus?> AwaitPaymentAsync(string order)
    {
        double? start = null;
        while (true)
        {
            try
            {
                var status = await WhileAlive(session.Server.RequestAsync<PixStatus>("payment/pix/purchase/status", new { order_id = order }));
                if (!status.IsNew && !status.IsAwaited) return status;
            }
            catch (Exception error)
            {
                Log.Exception(error);
                return null;
            }
            start ??= App.Clock.UnscaledTime;
            await WhileAlive(App.Clock.Unscaled.Delay(SecondsBetweenPaymentChecks));
            if (App.Clock.UnscaledTime - start > PaymentTimeoutSeconds) return null;
        }
    }

    PurchaseResult RecordResult(string order, ProductData pack, PixStatus status, bool isPaid)
    {
        if (isPaid) recorder.RecordPaid(Method, order, pack, status.Balance);
        else recorder.RecordDeclined(Method, order, pack, status.Balance);
        return isPaid ? PurchaseResult.Paid : PurchaseResult.Declined;
    }
}
