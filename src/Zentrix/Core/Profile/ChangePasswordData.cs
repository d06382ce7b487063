/*
 * Holds the old and the new password together, so that a change travels as one value.
 */
namespace Velkor.Zentrix.Core.Profile;

public sealed record ChangePasswordData(string oldPassword, string newPassword);
