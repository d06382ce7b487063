namespace Velkor.Zentrix.Net;

/// <summary>The ID and token of the signed-in player. Each sign-in creates a new instance, even for the same player.</summary>
public sealed class AuthenticationData(string userId, string token)
{
    public string UserId { get; } = userId;
    public string Token { get; } = token;
}
