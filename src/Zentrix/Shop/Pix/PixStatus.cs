using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Pix;

[JsonObject(ItemRequired = Required.Always)]
sealed record PixOrder(string order_id);

/// <summary>How an order stands. Whatever is neither waited for nor paid has failed.</summary>
/// <param name="status">As the server names it.</param>
/// <param name="qr_code_data">What the bank's program reads, once there is a code.</param>
/// <param name="balance">The wallet now.</param>
sealed record PixStatus([property: JsonRequired] string status, string? qr_code_data, BalanceServerData? balance)
{
    [JsonIgnore]
    public bool IsNew => status == "new";

    [JsonIgnore]
    public bool IsAwaited => status == "awaiting customer action";

    [JsonIgnore]
    public bool IsPaid => status == "success";
}
