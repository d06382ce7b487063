using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

// Small responses about the profile and the account.

public sealed record GetProfileStatusResponseData(string? Code)
{
    internal bool IsBanned => Code == "banned";
}

public sealed record UpdateSessionResponseData(uint SessionId);

[JsonObject(ItemRequired = Required.Always)]
public sealed record SetEmailCodeResponseData(string Id, string Token);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ChangePasswordResponseData(string Token);

/// <summary>Response to the claim of a prize, with the new balance.</summary>
public record PrizeResponseData
{
    public BalanceServerData? Balance { get; init; }
}
