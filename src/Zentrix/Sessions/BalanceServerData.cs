using Newtonsoft.Json;
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Sessions;

/// <summary>The balances as the server tells them in many of its replies.</summary>
public sealed record BalanceServerData
{
    public double withdrawable_hard_balance { get; init; }
    public double non_withdrawable_hard_balance { get; init; }
    public uint soft_balance { get; init; }

    [JsonIgnore]
    public double Tokens => (withdrawable_hard_balance + non_withdrawable_hard_balance).RoundWithTolerance(5);
}
