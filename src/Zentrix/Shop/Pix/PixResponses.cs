using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Pix;

[JsonObject(ItemRequired = Required.Always)]
sealed record PixOrder(string OrderId);

/// <summary>State of an order. Anything that is neither new, awaited nor paid has failed.</summary>
/// <param name="QrCodeData">The Pix code for the banking app, once it is ready.</param>
sealed record PixStatus([property: JsonRequired] string Status, string? QrCodeData, BalanceServerData? Balance)
{
    [JsonIgnore]
    public bool IsNew => Status == "new";

    [JsonIgnore]
    public bool IsAwaited => Status == "awaiting customer action";

    [JsonIgnore]
    public bool IsPaid => Status == "success";
}
