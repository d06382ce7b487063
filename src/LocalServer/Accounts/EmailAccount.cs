using System.Text.RegularExpressions;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>Binds an email address and a password to a guest's account, and resets and changes the password.</summary>
static partial class EmailAccount
{
    public static void AddTo(Api api)
    {
        MailedCodes.AddTo(api);
        api.Post("profile/bind-email", Bind);
        api.Post("profile/confirm-email-bind", ConfirmBind);
        api.Post("profile/confirm-password-reset", ForgotPassword, signedIn: false);
        api.Post("profile/reset-password", ResetPassword, signedIn: false);
        api.Post("profile/change-password", ChangePassword);
    }

    /// <summary>The email address in the request. Refuses the request if it isn't valid.</summary>
    public static string RequireAddress(Call call) => call.Text("email") is var address && AddressPattern().IsMatch(address)
        ? address
        : throw new Refusal("email_wrong", "This is not an e-mail address.");

    /// <summary>Deletes a player's codes, before the account is deleted.</summary>
    public static void DeleteCodes(Call call, string player) =>
        MailedCodes.Delete(call, BindPurpose(player), call.Data.Value<string>($"select email from players where id = {player}"));

    static void Bind(Call call)
    {
        var email = RequireAddress(call);
        CheckFree(call, email);
        call.Mails.Add(MailedCodes.CreateMail(call, BindPurpose(call.Player), email));
    }

    static object ConfirmBind(Call call)
    {
        var email = MailedCodes.Redeem(call, BindPurpose(call.Player), call.Number("code"));
        CheckFree(call, email);
        call.Data.Run($"update players set email = {email} where id = {call.Player}");
        Passwords.Set(call, call.Player, call.Text("pwd"));
        return new { Id = call.Player, Token = Tokens.Renew(call) };
    }

    /// <summary>Responds the same for unknown addresses, so that the response doesn't reveal which addresses have an account.</summary>
    static void ForgotPassword(Call call)
    {
        var email = RequireAddress(call).ToLowerInvariant();
        var mail = MailedCodes.CreateMail(call, $"reset {email}", email);
        if (FindPlayer(call, email) is not null)
            call.Mails.Add(mail);
    }

    static void ResetPassword(Call call)
    {
        var (email, code, password) = (RequireAddress(call).ToLowerInvariant(), call.Number("code"), call.Text("password"));
        var player = FindPlayer(call, email) ?? "";
        // A retry after a restart of the client, which never got the response: the code is used up, and the password already set.
        if (MailedCodes.IsUsed(call, $"reset {email}", code) && Passwords.Verify(call, player, password))
            return;
        MailedCodes.Redeem(call, $"reset {email}", code);
        Passwords.Set(call, player, password);
        Tokens.RevokeOthers(call, player);
    }

    static object ChangePassword(Call call)
    {
        if (!Passwords.Verify(call, call.Player, call.Text("old_pwd")))
            throw new Refusal("password_wrong", "The old password is not right.");
        Passwords.Set(call, call.Player, call.Text("pwd"));
        return new { Token = Tokens.Renew(call) };
    }

    /// <summary>
    /// Refuses an address of another account. An account can't change its own address either; otherwise, a stolen token would be enough to
    /// take it over for good.
    /// </summary>
    static void CheckFree(Call call, string email)
    {
        var owner = FindPlayer(call, email);
        if (owner is not null && owner != call.Player)
            throw new Refusal("email_taken", "This e-mail address belongs to another account.");
        if (owner is null && call.Data.Value<string>($"select email from players where id = {call.Player}") is not null)
            throw new Refusal("email_bound", "This account has another e-mail address already.");
    }

    static string BindPurpose(string player) => $"bind {player}";

    static string? FindPlayer(Call call, string email) => call.Data.Value<string>($"select id from players where email = {email}");

    // The client validates with the same pattern.
    [GeneratedRegex(@"^[A-Za-z0-9_%+-]+(\.[A-Za-z0-9_%+-]+)*@([A-Za-z0-9]([A-Za-z0-9-]*[A-Za-z0-9])?\.)+[A-Za-z]{2,}\z")]
    private static partial Regex AddressPattern();
}
