/*
 * Registers the account endpoints and keeps the players table that they share. Create and SignIn
 * both end by issuing a token for the player, one after inserting a new row and the other after
 * checking a password. Remove authenticates the call itself and then deletes the codes and the
 * row.
 */
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Onboarding;

namespace LocalServer.Accounts;

/// <summary>Creates guest accounts, signs players in, and removes accounts.</summary>
static class Identity
{
    public static void AddTo(Api api)
    {
        api.AddMigrations("players",
            """
            create table if not exists players (
                id text primary key,
                created integer not null,
                name text not null,
                avatar text not null default '',
                status text not null default 'active',
                email text unique collate nocase,
                password text,
                sessions integer not null default 0,
                last_seen integer not null default 0,
                platform text,
                version text,
                build text,
                tournament_group text
            )
            """,
            """
            -- This index of an earlier version calls a function that no longer exists, so every write to the table would fail.
            drop index if exists players_by_name_key
            """);
        PlayerNames.AddTo(api);
        Tokens.AddTo(api);
        api.Post("profile/create", Create, signedIn: false);
        api.Post("profile/login-by-email", SignIn, signedIn: false);
        api.Post("profile/login/base", SignIn, signedIn: false);
        // Needs no sign-in, because a retry arrives when the account is already gone; Remove
        // authenticates once it has found the player.
        api.Post("profile/remove", Remove, signedIn: false);
    }

    static object Create(Call call)
    {
        var (id, name) = (Guid.NewGuid().ToString("N"), GuestNames.Next(call));
        call.Data.Run($"insert into players (id, created, name) values ({id}, {call.Now}, {name})");
        PlayerNames.Reserve(call.Data, id, name);
        // The wallet and the onboarding receive only the call, not the id, so the new player has
        // to be set on it first.
        call.Player = id;
        Wallet.Give(call, Currency.Gems, 500, "welcome");
        Wallet.Give(call, Currency.Bonus, 3_00, "welcome");
        if (call.Options.GuestsBeginWithOnboarding)
            OnboardingFlow.Begin(call);
        return new { Id = id, Token = Tokens.Issue(call, id), Balance = Wallet.Balance(call) };
    }

    static object SignIn(Call call)
    {
        var email = call.OptionalText("email") ?? call.Text("login");
        // The column compares without regard to case, so the address matches however the player
        // capitalizes it.
        var player = call.Data.Value<string>($"select id from players where email = {email}");
        // An unknown address and a wrong password get the same refusal, so the message doesn't
        // tell which of them was wrong.
        if (player is null || !Passwords.Verify(call, player, call.Text("password")))
            throw new Refusal("login_wrong", "This e-mail address and this password do not belong together.");
        return new { ProfId = player, Token = Tokens.Issue(call, player) };
    }

    /// <summary>Idempotent: a retry finds the player already removed.</summary>
    static void Remove(Call call)
    {
        if (call.Data.Value<string>($"select id from players where id = {call.Text("id")}") is null)
            return;
        // The id in the request only serves to detect a retry; the account to delete is the one
        // that authentication returns.
        var player = Tokens.Authenticate(call);
        // Has to come before the row is deleted, because it reads the player's address from that
        // row to find the codes.
        EmailAccount.DeleteCodes(call, player);
        call.Data.Run($"delete from players where id = {player}");
        call.HasDeletedAccount = true;
    }
}
