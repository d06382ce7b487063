using System.Net.Mail;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>Binds a guest to an e-mail address and a password, and looks after both.</summary>
static class EmailAccount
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

    /// <summary>The address that a call names. A call without a real one is refused, even if nobody looks at the result.</summary>
    public static string Address(Call call) => MailAddress.TryCreate(call.Text("email"), out var address)
        ? address.Address
        : throw new Refusal("email_wrong", "This is not an e-mail address.");

    static void Bind(Call call)
    {
        var email = Address(call);
        RefuseTaken(call, email);
        MailedCodes.Send(call, $"bind {call.Player}", email);
    }

    static object ConfirmBind(Call call)
    {
        var password = Identity.HashPassword(call.Text("pwd"));
        var email = MailedCodes.Redeem(call, $"bind {call.Player}", call.Number("code"));
        RefuseTaken(call, email);
        call.Data.Run($"update players set email = {email}, password = {password} where id = {call.Player}");
        return new { Id = call.Player, Token = Tokens.Issue(call, call.Player) };
    }

    /// <summary>Answers alike whether the address is known or not, so that nobody can find out who plays here.</summary>
    static void ForgotPassword(Call call)
    {
        var email = Address(call).ToLowerInvariant();
        if (PlayerAt(call, email) is not null)
            MailedCodes.Send(call, $"reset {email}", email);
    }

    static void ResetPassword(Call call)
    {
        var password = Identity.HashPassword(call.Text("password"));
        var email = Address(call).ToLowerInvariant();
        var player = PlayerAt(call, email) ?? "";
        try
        {
            MailedCodes.Redeem(call, $"reset {email}", call.Number("code"));
        }
        catch (Refusal) when (Identity.IsPassword(call, player, call.Text("password")))
        {
            // The code has done its work, but the answer was lost with the program that had asked.
            return;
        }
        call.Data.Run($"update players set password = {password} where id = {player}");
        Tokens.RevokeOthers(call, player);
    }

    static object ChangePassword(Call call)
    {
        if (!Identity.IsPassword(call, call.Player, call.Text("old_pwd")))
            throw new Refusal("password_wrong", "The old password is not right.");
        var password = Identity.HashPassword(call.Text("pwd"));
        call.Data.Run($"update players set password = {password} where id = {call.Player}");
        Tokens.RevokeOthers(call, call.Player);
        return new { Token = Tokens.Issue(call, call.Player) };
    }

    static void RefuseTaken(Call call, string email)
    {
        if (PlayerAt(call, email) is { } owner && owner != call.Player)
            throw new Refusal("email_taken", "This e-mail address belongs to another account.");
    }

    static string? PlayerAt(Call call, string email) => call.Data.Value<string>($"select id from players where email = {email}");
}
