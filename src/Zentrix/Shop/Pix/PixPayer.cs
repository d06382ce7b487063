namespace Velkor.Zentrix.Shop.Pix;

/// <summary>The payer's details for the bank. The document number contains only digits.</summary>
sealed record PixPayer(string FirstName, string LastName, string Document, string Email);
