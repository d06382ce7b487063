namespace Velkor.Zentrix.DevTools.Withdraw;

/// <summary>Where a player lives; the second line of the street may be empty.</summary>
sealed record PrimaryAddress(
    string FirstName, string LastName, string StreetAddress1, string StreetAddress2, string Country, string City, string State, string PostalCode);
