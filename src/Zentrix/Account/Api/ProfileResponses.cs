using Newtonsoft.Json;
using Velkor.Zentrix.Sessions.Wallet;

namespace Velkor.Zentrix.Account.Api;

// The short answers that ProfileApiClient gets.

public sealed record GetProfileStatusResponseData(string? code, string? description)
{
    internal bool IsBanned => code == "banned";
}

public sealed record UpdateSessionResponseData(uint session_id);

[JsonObject(ItemRequired = Required.Always)]
public sealed record SetEmailCodeResponseData(string id, string token);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ChangePasswordResponseData(string token);

/// <summary>What may be paid out; the balance, if there is one, says it in more detail.</summary>
public sealed record GetWithdrawalAvailableItemsResponseData(double token, double ticket, BalanceResponseData? balance);

public sealed record BalanceResponseData(BalanceAmountResponseData @base, BalanceAmountResponseData withdrawable, BalanceAmountResponseData total);

public sealed record BalanceAmountResponseData(double token, double ticket);

public sealed record WithdrawResponseData(string transaction_id, BalanceServerData? balance);
