namespace LocalServer.Shop;

enum OrderState
{
    Open,

    /// <summary>The player has the code to pay with.</summary>
    CodeShown,

    Paid,

    /// <summary>Ended unpaid, for good.</summary>
    Closed,
}
