/*
 * Pairs an email address with a password as one value compared by content; a default instance
 * holds two nulls despite the non-nullable types.
 */
namespace Velkor.Zentrix.Account;

public readonly record struct LoginData(string email, string password);
