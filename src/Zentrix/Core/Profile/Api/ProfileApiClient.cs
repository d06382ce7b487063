/*
 * Turns each operation on the player into one POST and, where an answer is expected, into a typed
 * result. The callers' data is mapped to the types of ProfileRequests, which carry the server's
 * names. Calls go through the authorized base client, except for the two of the password reset,
 * which use plain PostAsync. Nothing is caught here, so a failure reaches whoever awaits the task.
 */
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Profile.Api;

/// <summary>Speaks to the server about the signed-in player: profile, account and payouts.</summary>
public sealed class ProfileApiClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(ctx, authData)
{
    /// <summary>
    /// The keys are fields and not made per call, so repeated attempts at one operation present the
    /// same key object. Separate fields keep the operations apart.
    /// </summary>
    readonly IdempotencyKey _binding = new();
    readonly IdempotencyKey _passwordChange = new();
    readonly IdempotencyKey _passwordReset = new();
    /// <summary>
    /// Shared by WithdrawAsync and PixWithdrawAsync, so both payout routes use one key object.
    /// </summary>
    readonly IdempotencyKey _payout = new();
    readonly IdempotencyKey _removal = new();

    // The profile

    public Task<ProfileGetResponseData> GetProfileAsync() =>
        PostWithAuthAndDeserializeToAsync<ProfileGetResponseData>("profile/info");

    public Task<GetProfileStatusResponseData> GetProfileStatusAsync() =>
        PostWithAuthAndDeserializeToAsync<GetProfileStatusResponseData>("profile/get-status");

    public Task<UpdateSessionResponseData> UpdateSession() =>
        PostWithAuthAndDeserializeToAsync<UpdateSessionResponseData>("profile/update-session");

    /// <summary>
    /// The ! relies on the environment having a string value, as Production has "production"; a new
    /// environment needs the attribute too.
    /// </summary>
    public Task SetVersion(AppMetadata app) => PostWithAuthAsync("profile/set-version",
        new SetVersionRequestData(app.Platform, app.Version, app.Environment.GetStringValue()!));

    /// <summary>
    /// Sent as it is, since SendSetPropertyData is itself an authorized request; its value must
    /// already be JSON text.
    /// </summary>
    public Task SetProperty(SendSetPropertyData property) => PostWithAuthAsync("profile/set-property", property);

    public Task ChangeNameAsync(string name) => PostWithAuthAsync("profile/change-name", new SetNameRequestData(name));

    public Task ChangeAvatarAsync(string avatarImage) =>
        PostWithAuthAsync("profile/change-avatar", new ChangeAvatarRequestData(avatarImage));

    public Task SetCoreTournamentGroup(string group) =>
        PostWithAuthAsync("profile/set-ab-tournament", new SetCoreTournamentRequestData(group));

    public Task SetAppReview(uint starCount, string comment) =>
        PostWithAuthAsync("profile/set-app-review", new AppReviewRequestData(starCount, comment));

    // The account

    public Task SignUpAsync(string email) => PostWithAuthAsync("profile/bind-email", new SignUpRequestData(email));

    /// <summary>
    /// The second step after SignUpAsync: that call names the address, this one sends the code from
    /// the mail together with the chosen password.
    /// </summary>
    public Task<SetEmailCodeResponseData> SendEmailCodeAsync(SendEmailCodeData data) =>
        PostWithAuthAndDeserializeToAsync<SetEmailCodeRequestData, SetEmailCodeResponseData>(
            "profile/confirm-email-bind", new(data.code, data.password), key: _binding);

    public Task<ChangePasswordResponseData> ChangePasswordAsync(ChangePasswordData data) =>
        PostWithAuthAndDeserializeToAsync<ChangePasswordRequestData, ChangePasswordResponseData>(
            "profile/change-password", new(data.oldPassword, data.newPassword), key: _passwordChange);

    /// <summary>
    /// Sent without the player's identity, so the address in the body has to name the account. The
    /// same goes for ResetPasswordAsync.
    /// </summary>
    public Task SendResetPasswordEmailAsync(string email) =>
        PostAsync("profile/confirm-password-reset", new SendResetPasswordEmail(email));

    public Task ResetPasswordAsync(ResetPasswordData data) =>
        PostAsync("profile/reset-password", new ResetPasswordRequestData(data.email, data.code, data.password), key: _passwordReset);

    /// <summary>
    /// The request has no fields of its own; it is passed so that the key can go with it.
    /// </summary>
    public Task RemoveAccount() => PostWithAuthAsync("profile/remove", new BaseAuthorizedRequestData(), key: _removal);

    // Payouts

    public Task<GetWithdrawalAvailableItemsResponseData> GetWithdrawalAvailableItems() =>
        PostWithAuthAndDeserializeToAsync<GetWithdrawalAvailableItemsResponseData>("withdraw/amount");

    public Task<WithdrawResponseData> WithdrawAsync(WithdrawData data) =>
        PostWithAuthAndDeserializeToAsync<WithdrawRequestData, WithdrawResponseData>(
            "withdraw/create", new(data.amount, data.email), key: _payout);

    /// <summary>
    /// The request takes five strings in a row by position, so two swapped arguments would still
    /// compile.
    /// </summary>
    public Task<WithdrawResponseData> PixWithdrawAsync(PixWithdrawData data) =>
        PostWithAuthAndDeserializeToAsync<PixWithdrawRequestData, WithdrawResponseData>(
            "payment/pix/payout/create",
            new(data.FirstName, data.LastName, data.email, data.CPF_or_CNPJ, data.PixKey, data.amount), key: _payout);
}
