namespace Velkor.Zentrix.Sessions.Wallet;

/// <summary>The tokens, in the part that may be withdrawn, the part that may not, and the sum.</summary>
public interface IHardBalance
{
    ReadOnlyObservableValue<double> WithdrawHardBalance { get; }
    ReadOnlyObservableValue<double> NonWithdrawHardBalance { get; }
    ReadOnlyObservableValue<double> Balance { get; }
}
