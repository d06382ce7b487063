/*
 * Holds a new guest's id and token, without which Json.NET refuses the answer; the balance may be
 * absent.
 */
using Newtonsoft.Json;
using Velkor.Zentrix.Core.Wallet;

namespace Velkor.Zentrix.Core.Profile.Api;

public sealed record SignUpResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    [JsonRequired]
    public required string token { get; init; }

    public BalanceServerData? balance { get; init; }
}
