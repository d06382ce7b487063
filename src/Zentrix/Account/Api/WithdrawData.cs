namespace Velkor.Zentrix.Account.Api;

/// <summary>A payout to a PayPal account.</summary>
public record WithdrawData
{
    public required string email { get; init; }
    public required double amount { get; init; }
}
