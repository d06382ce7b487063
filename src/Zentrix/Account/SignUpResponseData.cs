using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

public sealed record SignUpResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    [JsonRequired]
    public required string token { get; init; }

    public BalanceServerData? balance { get; init; }
}
