using System.Net;
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Pages;

namespace LocalServer.Shop;

/// <summary>Purchases paid on a web page. This server simulates the payment provider.</summary>
static class PayPalPurchases
{
    const string Method = "paypal";
    const string PagePath = "checkout";

    public static void AddTo(Api api)
    {
        api.Post("paypal/purchase-shop-item", Open);
        api.Post("paypal/validate-order", Validate);
        api.Page(PagePath, Show);
        api.PostForm(PagePath, Choose);
    }

    static object Open(Call call)
    {
        var id = Orders.Open(call, Method);
        return new { OrderId = id, CheckoutUrl = $"{call.BaseUrl}{PagePath}?order_id={id}" };
    }

    /// <summary>Returns whether the order was paid. An unpaid order is closed, so that it can't be paid later.</summary>
    static object Validate(Call call)
    {
        var order = Orders.Of(call, Method);
        if (order.State == OrderState.Open)
            order = Orders.SetState(call, order, OrderState.Closed);
        return new { Validated = order.State == OrderState.Paid, Balance = Wallet.Balance(call) };
    }

    static string Show(Call call) => OrderOnPage(call) switch
    {
        { State: OrderState.Open } order => WebPages.Read("checkout").Replace("{price}", $"${order.Pack.Cash}.00"),
        { State: OrderState.Paid } order => WebPages.Read("paid") + LinkToGame(call, $"paypal-success?token={order.Id}&PayerID={call.Player}"),
        { } order => WebPages.Read("closed") + LinkToGame(call, $"paypal-cancel?token={order.Id}"),
        null => WebPages.Read("closed"),
    };

    /// <summary>Notifies the game through a hidden image, so that the browser stays on this page even if the game is closed.</summary>
    static string LinkToGame(Call call, string link) =>
        GameAddress(call) is { } game ? $"""<img src="{WebUtility.HtmlEncode(game + link)}" hidden>""" : "";

    static void Choose(Call call)
    {
        if (OrderOnPage(call) is not { State: OrderState.Open } order)
            return;
        if (call.OptionalText("choice") == "pay")
            Orders.Pay(call, order, creditAt: call.Now);
        else
            Orders.SetState(call, order, OrderState.Closed);
    }

    /// <summary>Finds the order by its ID alone, because the browser isn't signed in.</summary>
    static Order? OrderOnPage(Call call)
    {
        var owner = call.Data.Value<string>($"select player from orders where id = {call.OptionalText("order_id")} and method = {Method}");
        if (owner is null)
            return null;
        call.Player = owner;
        return Orders.Of(call, Method);
    }

    /// <summary>The game's callback URL; null unless it is on this machine.</summary>
    static string? GameAddress(Call call) =>
        Uri.TryCreate(call.OptionalText("return_url"), UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttp
        && IPAddress.TryParse(address.DnsSafeHost, out var host) && IPAddress.IsLoopback(host) ? address.AbsoluteUri : null;
}
