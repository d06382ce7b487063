using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

public sealed record SignUpResponseData
{
    [JsonRequired]
    public required string Id { get; init; }

    [JsonRequired]
    public required string Token { get; init; }

    public BalanceServerData? Balance { get; init; }
}
