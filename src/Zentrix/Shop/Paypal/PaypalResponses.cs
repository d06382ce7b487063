using Newtonsoft.Json;

namespace Velkor.Zentrix.Shop.Paypal;

[JsonObject(ItemRequired = Required.Always)]
sealed record PaypalCreateOrderResponseData(string OrderId, string CheckoutUrl);

/// <summary>Says whether the order was paid, and so is in the balance.</summary>
sealed record PaypalValidateOrderResponseData([property: JsonRequired] bool Validated, BalanceServerData? Balance);
