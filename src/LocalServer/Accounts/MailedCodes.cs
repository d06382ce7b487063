using System.Security.Cryptography;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>
/// Codes that verify an email address. Wrong guesses count per address, across all players and codes, to prevent brute force.
/// </summary>
static class MailedCodes
{
    // Separate limits, so that requesting many codes doesn't use up the guesses.
    const int MaxMails = 5;
    const int MaxWrongGuesses = 5;
    const long LockSeconds = 60 * 60;
    const long LifetimeSeconds = 15 * 60;

    static Refusal TooMany =>
        new("too_many_codes", "Too many codes for this address. You can try again in an hour or less.") { KeepsChanges = true };

    public static void AddTo(Api api) => api.AddMigrations("mailed_codes", """
        create table if not exists mailed_codes (
            purpose text primary key,
            email text not null,
            code integer not null,
            expires integer not null
        ) without rowid;
        create index if not exists mailed_codes_by_expiry on mailed_codes (expires);
        create table if not exists code_tries (
            email text not null collate nocase,
            at integer not null
        );
        create index if not exists code_tries_by_email on code_tries (email);
        create index if not exists code_tries_by_time on code_tries (at)
        """);

    /// <summary>Creates an email with a new code, which replaces the previous one for the same purpose.</summary>
    public static Mail CreateMail(Call call, string purpose, string email)
    {
        // Without guesses left, a new code would be useless.
        if (CountAttempts(call, email) >= MaxWrongGuesses || CountAttempts(call, MailsTo(email)) >= MaxMails)
            throw TooMany;
        AddAttempt(call, MailsTo(email));
        // Never with a leading zero: players type it as a number.
        var code = RandomNumberGenerator.GetInt32(100_000, 1_000_000);
        call.Data.Run($"delete from mailed_codes where expires < {call.Now}");
        call.Data.Run($"""
            insert or replace into mailed_codes (purpose, email, code, expires) values ({purpose}, {email}, {code}, {call.Now + LifetimeSeconds})
            """);
        return new(email, $"{code}");
    }

    /// <summary>Uses up the code and returns the address it was sent to.</summary>
    public static string Redeem(Call call, string purpose, uint code)
    {
        var wrong = new Refusal("code_wrong", "This code is wrong or has expired.") { KeepsChanges = true };
        var email = call.Data.Value<string>($"select email from mailed_codes where purpose = {purpose} and expires >= {call.Now}") ?? throw wrong;
        if (CountAttempts(call, email) >= MaxWrongGuesses)
            throw TooMany;
        if (call.Data.Run($"update or replace mailed_codes set purpose = {Used(purpose)} where purpose = {purpose} and code = {code}") > 0)
        {
            call.Data.Run($"delete from code_tries where email in ({email}, {MailsTo(email)})");
            return email;
        }
        AddAttempt(call, email);
        if (CountAttempts(call, email) < MaxWrongGuesses)
            throw wrong;
        // All guesses become available again together, an hour after the last one.
        call.Data.Run($"update code_tries set at = {call.Now} where email = {email}");
        throw TooMany;
    }

    /// <summary>Whether this was the last code redeemed for the purpose, and hasn't expired yet.</summary>
    public static bool IsUsed(Call call, string purpose, uint code) => call.Data.Value<long>($"""
        select count(*) from mailed_codes where purpose = {Used(purpose)} and code = {code} and expires >= {call.Now}
        """) > 0;

    /// <summary>Deletes the codes for the purpose, and everything about the player's own address.</summary>
    public static void Delete(Call call, string purpose, string? ownEmail)
    {
        call.Data.Run($"delete from mailed_codes where purpose in ({purpose}, {Used(purpose)}) or email = {ownEmail} collate nocase");
        // Guesses at unconfirmed addresses stay counted; otherwise every new guest could guess again.
        if (ownEmail is not null)
            call.Data.Run($"delete from code_tries where email in ({ownEmail}, {MailsTo(ownEmail)})");
    }

    static long CountAttempts(Call call, string subject)
    {
        call.Data.Run($"delete from code_tries where at <= {call.Now - LockSeconds} or at > {call.Now}");
        return call.Data.Value<long>($"select count(*) from code_tries where email = {subject}");
    }

    static void AddAttempt(Call call, string subject) => call.Data.Run($"insert into code_tries values ({subject}, {call.Now})");

    static string MailsTo(string email) => $"mails to {email}";

    static string Used(string purpose) => $"used {purpose}";
}
