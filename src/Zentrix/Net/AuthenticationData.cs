namespace Velkor.Zentrix.Net;

/// <summary>Who is signed in. Each sign-in makes a new one, which differs from the last even for the same player.</summary>
public sealed class AuthenticationData(string userId, string token)
{
    public string UserId { get; } = userId;
    public string Token { get; } = token;
}
