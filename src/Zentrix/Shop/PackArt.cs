namespace Velkor.Zentrix.Shop;

/// <summary>Selects the picture of a pack. Larger deposits have grander pictures.</summary>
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
