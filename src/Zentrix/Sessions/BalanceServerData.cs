using Newtonsoft.Json;
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Sessions;

/// <summary>The balance in the format that many responses share.</summary>
public sealed record BalanceServerData
{
    public double WithdrawableHardBalance { get; init; }
    public double NonWithdrawableHardBalance { get; init; }
    public uint SoftBalance { get; init; }

    [JsonIgnore]
    public double Cash => (WithdrawableHardBalance + NonWithdrawableHardBalance).RoundWithTolerance(5);
}
