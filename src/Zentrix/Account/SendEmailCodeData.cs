namespace Velkor.Zentrix.Account;

/// <summary>The code from the mail that confirms an address, and the password that the player chose.</summary>
public sealed record SendEmailCodeData(uint code, string password);
