using System.Security.Cryptography;
using System.Text;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>The secrets that prove who a player is. The database knows only their hashes.</summary>
static class Tokens
{
    public static void AddTo(Api api) => api.Tables("""
        create table if not exists tokens (
            hash text primary key,
            player text not null references players on delete cascade
        ) without rowid
        """);

    public static string Issue(Call call, string player)
    {
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Run($"insert into tokens values ({Hash(token)}, {player})");
        return token;
    }

    public static string PlayerOf(Call call)
    {
        var player = call.OptionalText("id") ?? "";
        var hash = Hash(call.OptionalText("token") ?? "");
        return call.Data.Value<string>($"select player from tokens where hash = {hash} and player = {player}")
            ?? throw new Refusal("token_invalid", "Please sign in again.");
    }

    /// <summary>Signs the player out everywhere, but not where the call comes from: a lost answer must not lock them out.</summary>
    public static void RevokeOthers(Call call, string player)
    {
        var own = Hash(call.OptionalText("token") ?? "");
        call.Data.Run($"delete from tokens where player = {player} and hash <> {own}");
    }

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
