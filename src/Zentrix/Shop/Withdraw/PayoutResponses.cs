using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>What may be paid out; the balance, if there is one, says it in more detail.</summary>
sealed record GetWithdrawalAvailableItemsResponseData([property: JsonRequired] decimal token, decimal ticket, BalanceResponseData? balance);

sealed record BalanceResponseData(BalanceAmountResponseData @base, BalanceAmountResponseData withdrawable, BalanceAmountResponseData total);

sealed record BalanceAmountResponseData(decimal token, decimal ticket);

sealed record WithdrawResponseData([property: JsonRequired] string transaction_id, BalanceServerData? balance);
