using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Paypal;

[JsonObject(ItemRequired = Required.Always)]
sealed record PaypalCreateOrderResponseData(string order_id, string checkout_url);

/// <summary>Says whether the order was paid, and so is in the balance.</summary>
sealed record PaypalValidateOrderResponseData([property: JsonRequired] bool validated, BalanceServerData? balance);
