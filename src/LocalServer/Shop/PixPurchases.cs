using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Shop;

/// <summary>Pix purchases: the player pays with a code in a banking app. This server simulates the bank.</summary>
static class PixPurchases
{
    const string Method = "pix";
    const long CodeDelaySeconds = 3;
    const long TransferDelaySeconds = 2;

    public static void AddTo(Api api)
    {
        api.Post("payment/pix/purchase/create", Open);
        api.Post("payment/pix/purchase/status", Status);
    }

    static object Open(Call call)
    {
        PixDetails.Check(call, "doc_number");
        return new { OrderId = Orders.Open(call, Method) };
    }

    static object Status(Call call)
    {
        var order = Orders.Of(call, Method);
        var isCodeReady = call.ClampDueTime(order.Opened + CodeDelaySeconds, CodeDelaySeconds) <= call.Now;
        if (order.State == OrderState.Open && isCodeReady)
            order = Orders.SetState(call, order, OrderState.CodeShown);
        else if (order.State == OrderState.CodeShown)
            // Simulation: the next status request after the code was shown counts as the payment.
            order = Orders.Pay(call, order, creditAt: call.Now + TransferDelaySeconds);
        return new
        {
            Status = order.State switch
            {
                OrderState.Open => "new",
                OrderState.Closed => "decline",
                OrderState.Paid when order.Credited <= call.Now => "success",
                _ => "awaiting customer action",
            },
            Errors = Array.Empty<object>(),
            // Not a valid Pix code, so that it can't be paid by mistake.
            QrCodeData = isCodeReady ? $"ZENTRIX-PIX-{order.Id}-USD-{order.Pack.Cash}" : "",
            Balance = Wallet.Balance(call),
        };
    }
}
