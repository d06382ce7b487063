using System.Security.Cryptography;
using System.Text;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>Authentication tokens. The database stores only their hashes.</summary>
static class Tokens
{
    public static void AddTo(Api api) => api.AddMigrations("tokens", """
        create table if not exists tokens (
            hash text primary key,
            player text not null references players on delete cascade
        ) without rowid;
        create table if not exists renewed_tokens (
            hash text primary key references tokens on delete cascade,
            old text not null
        ) without rowid
        """);

    public static string Issue(Call call, string player)
    {
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Run($"insert into tokens values ({Hash(token)}, {player})");
        return token;
    }

    public static string Authenticate(Call call)
    {
        var player = call.OptionalText("id") ?? "";
        var hash = Hash(call.OptionalText("token") ?? "");
        if (call.Data.Value<string>($"select player from tokens where hash = {hash} and player = {player}") is null)
            throw new Refusal("token_invalid", "Please sign in again.")
            {
                Caller = call.Data.Value<string>($"select id from players where id = {player}"),
            };
        call.Data.Run($"delete from tokens where hash = (select old from renewed_tokens where hash = {hash})");
        return player;
    }

    /// <summary>
    /// Issues a new token and revokes all others. The caller's old token stays valid until the new one is used, in case the response is
    /// lost.
    /// </summary>
    public static string Renew(Call call)
    {
        RevokeOthers(call, call.Player);
        var token = Issue(call, call.Player);
        call.Data.Run($"insert into renewed_tokens values ({Hash(token)}, {Hash(call.Text("token"))})");
        return token;
    }

    /// <summary>Revokes all of the player's tokens except the caller's.</summary>
    public static void RevokeOthers(Call call, string player)
    {
        var own = Hash(call.OptionalText("token") ?? "");
        call.Data.Run($"delete from tokens where player = {player} and hash <> {own}");
    }

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
