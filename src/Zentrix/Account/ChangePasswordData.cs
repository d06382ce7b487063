/*
 * Carries the old and the new password as one event argument to the handler that changes them.
 */
namespace Velkor.Zentrix.Account;

public sealed record ChangePasswordData(string oldPassword, string newPassword);
