using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>A withdrawal destination. Kept in memory only.</summary>
abstract record WithdrawAccount(WithdrawMethod Method)
{
    /// <summary>Details to display, as pairs of term and text.</summary>
    public abstract IReadOnlyList<(string Term, string Text)> Details { get; }

    /// <summary>The server's endpoint for withdrawals of this kind.</summary>
    public abstract string Path { get; }

    public abstract object RequestFor(decimal amount);
}
