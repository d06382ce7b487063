namespace Velkor.Zentrix.Shop;

/// <summary>The more a pack holds, the grander its picture.</summary>
static class PackArt
{
    public static string Of(ProductData pack) => pack switch
    {
        { is_offer: true } => "chest-open",
        { Deposit: < 5 } => "token",
        { Deposit: < 10 } => "tokens-few",
        { Deposit: < 25 } => "tokens-pile",
        { Deposit: < 50 } => "chest-closed",
        _ => "vault",
    };
}
