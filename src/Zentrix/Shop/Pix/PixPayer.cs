namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Who pays, as the bank wants to know them; the document's number is nothing but digits.</summary>
sealed record PixPayer(string FirstName, string LastName, string Document, string Email);
