using Newtonsoft.Json;

namespace Velkor.Zentrix.Shop.Pix;

[JsonObject(ItemRequired = Required.Always)]
sealed record PixOrder(string OrderId);

/// <summary>How an order stands. Whatever is neither waited for nor paid has failed.</summary>
/// <param name="QrCodeData">What the bank's program reads, once there is a code.</param>
sealed record PixStatus([property: JsonRequired] string Status, string? QrCodeData, BalanceServerData? Balance)
{
    [JsonIgnore]
    public bool IsNew => Status == "new";

    [JsonIgnore]
    public bool IsAwaited => Status == "awaiting customer action";

    [JsonIgnore]
    public bool IsPaid => Status == "success";
}
