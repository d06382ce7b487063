namespace Velkor.Zentrix.Core.Profile.Api;

/// <summary>The code from the mail that confirms an address, and the password that the player chose.</summary>
public sealed record SendEmailCodeData(uint code, string password);
