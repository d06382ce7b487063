namespace LocalServer.Shop;

/// <param name="Credited">From when on the cash is in the wallet.</param>
sealed record Order(string Id, Pack Pack, OrderState State, long Opened, long? Credited);
