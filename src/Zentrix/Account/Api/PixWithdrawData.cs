namespace Velkor.Zentrix.Account.Api;

/// <summary>A payout through Pix, which wants to know more about the receiver.</summary>
public sealed record PixWithdrawData : WithdrawData
{
    public required string FirstName { get; init; }
    public required string LastName { get; init; }
    public required string CPF_or_CNPJ { get; init; }
    public required string PixKey { get; init; }
}
