/*
 * Maps each profile and account operation to one server path and shapes its request body with an
 * anonymous object. It keeps no profile data: callers apply the responses to the player's state
 * themselves. The two password reset calls go through AskOpenlyAsync, the others through AskAsync.
 * Four of the account calls also pass an idempotency key that lives as long as this object.
 */
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Account;

/// <summary>Speaks to the server about the signed-in player: profile and account.</summary>
public sealed class ProfileApiClient(ServerConnection server)
{
    /// <summary>
    /// Each key belongs to one operation and is kept in a field, so that a repeated call passes the
    /// same key object. A key created inside the method would differ from call to call.
    /// </summary>
    readonly IdempotencyKey _binding = new();
    readonly IdempotencyKey _passwordChange = new();
    readonly IdempotencyKey _passwordReset = new();
    readonly IdempotencyKey _removal = new();

    // The profile

    public Task<ProfileGetResponseData> GetProfileAsync() => server.AskAsync<ProfileGetResponseData>("profile/info");

    public Task<GetProfileStatusResponseData> GetProfileStatusAsync() => server.AskAsync<GetProfileStatusResponseData>("profile/get-status");

    public Task<UpdateSessionResponseData> UpdateSession() => server.AskAsync<UpdateSessionResponseData>("profile/update-session");

    public Task SetVersion(AppMetadata app) => server.AskAsync("profile/set-version", new
    {
        platform = app.Platform,
        version = app.Version,
        build = app.Environment.GetStringValue(),
    });

    public Task ChangeNameAsync(string name) => server.AskAsync("profile/change-name", new { name });

    /// <summary>
    /// The member is named explicitly, because the shorthand would call it avatarImage instead of
    /// avatar_image.
    /// </summary>
    public Task ChangeAvatarAsync(string avatarImage) => server.AskAsync("profile/change-avatar", new { avatar_image = avatarImage });

    public Task SetCoreTournamentGroup(string group) => server.AskAsync("profile/set-ab-tournament", new { group });

    // The account

    public Task SignUpAsync(string email) => server.AskAsync("profile/bind-email", new { email });

    /// <summary>
    /// The body calls the password pwd here and in ChangePasswordAsync, but password in
    /// ResetPasswordAsync. These names are part of the request, so they can't be unified on this
    /// side alone.
    /// </summary>
    public Task<SetEmailCodeResponseData> SendEmailCodeAsync(uint code, string password) =>
        server.AskAsync<SetEmailCodeResponseData>("profile/confirm-email-bind", new { code, pwd = password }, _binding);

    public Task<ChangePasswordResponseData> ChangePasswordAsync(string oldPassword, string newPassword) =>
        server.AskAsync<ChangePasswordResponseData>("profile/change-password", new { old_pwd = oldPassword, pwd = newPassword }, _passwordChange);

    public Task SendResetPasswordEmailAsync(string email) => server.AskOpenlyAsync("profile/confirm-password-reset", new { email });

    public Task ResetPasswordAsync(string email, uint code, string password) =>
        server.AskOpenlyAsync("profile/reset-password", new { email, code, password }, _passwordReset);

    /// <summary>
    /// There is no body, so the key is passed by name to skip that parameter.
    /// </summary>
    public Task RemoveAccount() => server.AskAsync("profile/remove", key: _removal);
}
