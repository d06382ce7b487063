namespace Velkor.Zentrix.Shop;

/// <summary>The more a pack holds, the grander its picture.</summary>
static class PackArt
{
    public static string Of(ProductData pack) => pack switch
    {
        { IsOffer: true } => "chest-open",
        { Deposit: < 5 } => "cash",
        { Deposit: < 10 } => "cash-few",
        { Deposit: < 25 } => "cash-pile",
        { Deposit: < 50 } => "chest-closed",
        _ => "vault",
    };
}
