/*
 * Offers the gem balance as a value to observe but not set, beside the hard balance.
 */
namespace Velkor.Zentrix.Core.Wallet;

public interface IBalanceData
{
    ReadOnlyObservableValue<uint> GemsBalance { get; }
    IHardBalance HardBalance { get; }
}
