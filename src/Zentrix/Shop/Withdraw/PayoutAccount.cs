using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Where the player's money goes. It is known only while the program runs, and never stored.</summary>
abstract record PayoutAccount(WithdrawMethod Method)
{
    /// <summary>What the player sees of it, as terms and texts.</summary>
    public abstract IReadOnlyList<(string Term, string Text)> Details { get; }

    /// <summary>The server's endpoint for payouts of this kind.</summary>
    public abstract string Path { get; }

    public abstract object RequestFor(decimal amount);
}
