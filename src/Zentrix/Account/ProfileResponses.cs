using Newtonsoft.Json;

namespace Velkor.Zentrix.Account;

// The short answers about the player and the account.

public sealed record GetProfileStatusResponseData(string? code)
{
    internal bool IsBanned => code == "banned";
}

public sealed record UpdateSessionResponseData(uint session_id);

[JsonObject(ItemRequired = Required.Always)]
public sealed record SetEmailCodeResponseData(string id, string token);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ChangePasswordResponseData(string token);
