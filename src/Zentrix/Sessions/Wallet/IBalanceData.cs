/*
 * Read-only view of both currencies: readers can observe them but not set them.
 */
namespace Velkor.Zentrix.Sessions.Wallet;

public interface IBalanceData
{
    ReadOnlyObservableValue<uint> GemsBalance { get; }
    IHardBalance HardBalance { get; }
}
