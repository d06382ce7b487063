namespace Velkor.Zentrix.Shop.Pix;

/// <summary>The payer's details for the bank. Document contains digits only.</summary>
sealed record PixPayer(string FirstName, string LastName, string Document, string Email);
