namespace Velkor.Zentrix.DevTools.Withdraw;

/// <summary>The player's home address. StreetAddress2 can be empty.</summary>
sealed record PrimaryAddress(
    string FirstName, string LastName, string StreetAddress1, string StreetAddress2, string Country, string City, string State, string PostalCode);
