using System.Net;
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Pages;

namespace LocalServer.Shop;

/// <summary>Purchases that the player pays for on a web page. This server plays the payment provider too.</summary>
static class PayPalPurchases
{
    const string Method = "paypal";
    const string PagePath = "checkout";

    public static void AddTo(Api api)
    {
        api.Post("paypal/purchase-shop-item", Open);
        api.Post("paypal/validate-order", Validate);
        api.Page(PagePath, Show);
        api.Press(PagePath, Choose);
    }

    static object Open(Call call)
    {
        var id = Orders.Open(call, Method);
        return new { OrderId = id, CheckoutUrl = $"{call.Server}{PagePath}?order_id={id}" };
    }

    /// <summary>Says whether the order was paid. If not it ends, so that nobody can pay for it later.</summary>
    static object Validate(Call call)
    {
        var order = Orders.Of(call, Method);
        if (order.State == OrderState.Open)
            order = Orders.Become(call, order, OrderState.Closed);
        return new { Validated = order.State == OrderState.Paid, Balance = Wallet.Balance(call) };
    }

    static string Show(Call call) => OrderOnPage(call) switch
    {
        { State: OrderState.Open } order => WebPages.Read("checkout").Replace("{price}", $"${order.Pack.Cash}.00"),
        { State: OrderState.Paid } order => WebPages.Read("paid") + LinkToGame(call, $"paypal-success?token={order.Id}&PayerID={call.Player}"),
        { } order => WebPages.Read("closed") + LinkToGame(call, $"paypal-cancel?token={order.Id}"),
        null => WebPages.Read("closed"),
    };

    /// <summary>A hidden picture: the browser asks the game for it, and stays on this page, for the game may be closed by now.</summary>
    static string LinkToGame(Call call, string link) =>
        GameAddress(call) is { } game ? $"""<img src="{WebUtility.HtmlEncode(game + link)}" hidden>""" : "";

    static void Choose(Call call)
    {
        if (OrderOnPage(call) is not { State: OrderState.Open } order)
            return;
        if (call.OptionalText("choice") == "pay")
            Orders.Pay(call, order, arrival: call.Now);
        else
            Orders.Become(call, order, OrderState.Closed);
    }

    /// <summary>Whoever has the address of the page may pay.</summary>
    static Order? OrderOnPage(Call call)
    {
        var owner = call.Data.Value<string>($"select player from orders where id = {call.OptionalText("order_id")} and method = {Method}");
        if (owner is null)
            return null;
        call.Player = owner;
        return Orders.Of(call, Method);
    }

    /// <summary>Where the game waits for news; an address elsewhere than on this machine is none.</summary>
    static string? GameAddress(Call call) =>
        Uri.TryCreate(call.OptionalText("return_url"), UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttp
        && IPAddress.TryParse(address.DnsSafeHost, out var host) && IPAddress.IsLoopback(host) ? address.AbsoluteUri : null;
}
