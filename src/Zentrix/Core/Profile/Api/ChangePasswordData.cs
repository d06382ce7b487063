/*
 * Pairs the old password with the new one, in that order.
 */
namespace Velkor.Zentrix.Core.Profile.Api;

public sealed record ChangePasswordData(string oldPassword, string newPassword);
