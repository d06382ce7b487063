using Newtonsoft.Json;

namespace Velkor.Zentrix.Account;

// The short answers about the player and the account.

public sealed record GetProfileStatusResponseData(string? Code)
{
    internal bool IsBanned => Code == "banned";
}

public sealed record UpdateSessionResponseData(uint SessionId);

[JsonObject(ItemRequired = Required.Always)]
public sealed record SetEmailCodeResponseData(string Id, string Token);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ChangePasswordResponseData(string Token);

/// <summary>What the player has with a prize that was claimed.</summary>
public record PrizeResponseData
{
    public BalanceServerData? Balance { get; init; }
}
