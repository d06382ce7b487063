namespace LocalServer.Shop;

/// <param name="Credited">When the cash is credited to the wallet.</param>
sealed record Order(string Id, Pack Pack, OrderState State, long Opened, long? Credited);
