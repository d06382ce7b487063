using System.Security.Cryptography;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>The codes that prove an e-mail address.</summary>
static class MailedCodes
{
    const int GuessesAllowed = 5;
    const long Lifetime = 15 * 60;

    public static void AddTo(Api api) => api.Tables("""
        create table if not exists mailed_codes (
            purpose text primary key,
            email text not null,
            code integer not null,
            expires integer not null,
            guesses integer not null default 0
        ) without rowid
        """);

    /// <summary>Mails a code for a purpose, which replaces an earlier one for the same.</summary>
    public static void Send(Call call, string purpose, string email)
    {
        // Never with a leading zero: players type it as a number.
        var code = RandomNumberGenerator.GetInt32(100_000, 1_000_000);
        call.Data.Run($"delete from mailed_codes where expires < {call.Now}");
        call.Data.Run($"""
            insert or replace into mailed_codes (purpose, email, code, expires) values ({purpose}, {email}, {code}, {call.Now + Lifetime})
            """);
        call.Mails.Add(new(email, $"{code}"));
    }

    /// <summary>Uses the code up and answers the address it was sent to.</summary>
    public static string Redeem(Call call, string purpose, uint code)
    {
        call.Data.Run($"update mailed_codes set guesses = guesses + 1 where purpose = {purpose}");
        var email = call.Data.Value<string>($"""
            update or replace mailed_codes set purpose = {Used(purpose)}
            where purpose = {purpose} and code = {code} and expires >= {call.Now} and guesses <= {GuessesAllowed}
            returning email
            """);
        return email ?? throw new Refusal("code_wrong", "This code is wrong or has expired.") { KeepsChanges = true };
    }

    /// <summary>Whether it is the code that was redeemed last for the purpose, not long ago.</summary>
    public static bool IsUsed(Call call, string purpose, uint code) => call.Data.Value<long>($"""
        select count(*) from mailed_codes where purpose = {Used(purpose)} and code = {code} and expires >= {call.Now}
        """) > 0;

    static string Used(string purpose) => $"used {purpose}";
}
