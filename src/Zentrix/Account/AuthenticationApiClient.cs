using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Account;

/// <summary>Asks the server for an identity.</summary>
public sealed class AuthenticationApiClient(ServerConnection server)
{
    /// <summary>Creates a guest.</summary>
    public Task<SignUpResponseData> SignUpAsync() => server.AskOpenlyAsync<SignUpResponseData>("profile/create");

    public Task<SignInResponseData> SignInWithEmailAsync(string email, string password) =>
        server.AskOpenlyAsync<SignInResponseData>("profile/login-by-email", new { login = (string?)null, email, password });

    public Task<SignInResponseData> SignInWithLoginAsync(string login, string password) =>
        server.AskOpenlyAsync<SignInResponseData>("profile/login/base", new { login, email = (string?)null, password });
}
