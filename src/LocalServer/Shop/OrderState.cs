namespace LocalServer.Shop;

enum OrderState
{
    Open,

    /// <summary>The player has the code to pay with.</summary>
    CodeShown,

    Paid,

    /// <summary>Ended without payment. It can't be paid any more.</summary>
    Closed,
}
