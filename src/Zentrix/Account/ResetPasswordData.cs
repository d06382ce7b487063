namespace Velkor.Zentrix.Account;

/// <summary>A new password, with the code from the mail that allows it.</summary>
public sealed record ResetPasswordData(string email, uint code, string password);
