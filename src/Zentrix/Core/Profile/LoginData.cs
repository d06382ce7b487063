/*
 * Groups the credentials that ProfileChannels.signInEvent carries, so they travel as one value.
 */
namespace Velkor.Zentrix.Core.Profile;

public readonly record struct LoginData(string email, string password);
