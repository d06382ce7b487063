using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.PayPal;

[JsonObject(ItemRequired = Required.Always)]
sealed record PayPalCreateOrderResponseData(string OrderId, string CheckoutUrl);

/// <summary>The result of an order. If it was paid, the balance includes the pack.</summary>
sealed record PayPalValidateOrderResponseData([property: JsonRequired] bool Validated, BalanceServerData? Balance);
