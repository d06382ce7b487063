using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The withdrawable amount. The balance, if present, has the details.</summary>
sealed record GetWithdrawalAvailableItemsResponseData(
    [property: JsonProperty("token"), JsonRequired] decimal Cash,
    [property: JsonProperty("ticket")] decimal Gems,
    BalanceResponseData? Balance);

/// <param name="Base">What can't be withdrawn: bonus cash and gems.</param>
sealed record BalanceResponseData(BalanceAmountResponseData Base, BalanceAmountResponseData Withdrawable, BalanceAmountResponseData Total);

sealed record BalanceAmountResponseData([property: JsonProperty("token")] decimal Cash, [property: JsonProperty("ticket")] decimal Gems);

sealed record WithdrawResponseData([property: JsonRequired] string TransactionId, BalanceServerData? Balance);
