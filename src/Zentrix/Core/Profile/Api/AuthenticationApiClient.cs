/*
 * Trades credentials, or nothing at all for a guest, for an id and a token. It builds on
 * BaseApiClient and not on the authorized client, so its calls need no signed-in player.
 */
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Profile.Api;

/// <summary>Asks the server for an identity.</summary>
public sealed class AuthenticationApiClient(BaseApiCtx ctx) : BaseApiClient(ctx)
{
    /// <summary>Creates a guest.</summary>
    public Task<SignUpResponseData> SignUpAsync() => PostAndDeserializeToAsync<SignUpResponseData>("profile/create");

    public Task<SignInResponseData> SignInWithEmailAsync(string email, string password) =>
        PostAndDeserializeToAsync<SignInRequestData, SignInResponseData>("profile/login-by-email", new(null, email, password));

    public Task<SignInResponseData> SignInWithLoginAsync(string login, string password) =>
        PostAndDeserializeToAsync<SignInRequestData, SignInResponseData>("profile/login/base", new(login, null, password));

    /// <summary>
    /// Serves both sign-ins: the e-mail route leaves login null, the login route leaves email null.
    /// </summary>
    sealed record SignInRequestData(string? login, string? email, string password);
}
