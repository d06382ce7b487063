using System.Collections.Concurrent;
using LocalServer.Core;
using Microsoft.AspNetCore.Identity;

namespace LocalServer.Accounts;

/// <summary>Stores and checks passwords. After five wrong ones, the account is locked for a minute, to prevent brute force.</summary>
static class Passwords
{
    const int MaxWrongGuesses = 5;
    const long LockSeconds = 60;

    static readonly PasswordHasher<string> Hasher = new();

    // Wrong passwords per player since the last correct one, and the time of the latest.
    static readonly ConcurrentDictionary<string, (int Count, long At)> WrongGuesses = [];

    public static void Set(Call call, string player, string password)
    {
        if (password == "")
            throw new Refusal("password_empty", "Please choose a password.");
        call.Data.Run($"update players set password = {Hasher.HashPassword("", password)} where id = {player}");
        WrongGuesses.TryRemove(player, out _);
    }

    public static bool Verify(Call call, string player, string password)
    {
        var (count, at) = WrongGuesses.GetValueOrDefault(player);
        if (count == MaxWrongGuesses && call.Now - at is >= 0 and < LockSeconds)
            throw new Refusal("too_many_tries", "Too many wrong passwords. Please wait a minute.");
        if (call.Data.Value<string>($"select password from players where id = {player}") is not { } hash)
            return false;
        var isRight = Hasher.VerifyHashedPassword("", hash, password) != PasswordVerificationResult.Failed;
        WrongGuesses[player] = isRight ? default : (count % MaxWrongGuesses + 1, call.Now);
        return isRight;
    }
}
