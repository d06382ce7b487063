using Newtonsoft.Json;

namespace Velkor.Zentrix.Shop.Paypal;

[JsonObject(ItemRequired = Required.Always)]
sealed record PaypalCreateOrderResponseData(string OrderId, string CheckoutUrl);

/// <summary>The result of an order. If it was paid, the balance includes the pack.</summary>
sealed record PaypalValidateOrderResponseData([property: JsonRequired] bool Validated, BalanceServerData? Balance);
