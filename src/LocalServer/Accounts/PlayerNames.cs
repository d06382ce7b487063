using System.Globalization;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>Validates player names and keeps them unique. Names that look the same count as equal.</summary>
static class PlayerNames
{
    const int MaxLength = 16;

    // Hangul fillers: Unicode letters, but invisible.
    const string InvisibleLetters = "\u115F\u1160\u3164\uFFA0";

    public static void AddTo(Api api)
    {
        api.AddMigrations("name_keys", """
            create table if not exists name_keys (
                player text primary key references players on delete cascade,
                key text not null
            ) without rowid;
            create index if not exists name_keys_by_key on name_keys (key)
            """);
        api.OnOpen(ReserveAll);
    }

    /// <summary>Changes the player's name, unless somebody else has it.</summary>
    public static void Change(Call call)
    {
        var name = RemoveUnsupported(call.Text("name"));
        if (!IsAllowed(name))
            throw new Refusal("name_wrong", $"A name has 1 to {MaxLength} letters or digits.");
        if (IsTaken(call, name))
            throw new Refusal("name_taken", "Somebody else has this name.");
        call.Data.Run($"update players set name = {name} where id = {call.Player}");
        Reserve(call.Data, call.Player, name);
    }

    public static void Reserve(Database data, string player, string name) =>
        data.Run($"insert or replace into name_keys values ({player}, {KeyOf(name)})");

    /// <summary>False if this player already has the name: earlier versions let players share names, and they may keep them.</summary>
    public static bool IsTaken(Call call, string name)
    {
        var owners = call.Data.Rows($"select player from name_keys where key = {KeyOf(name)}", row => row.GetString(0));
        return owners.Count > 0 && !owners.Contains(call.Player);
    }

    /// <summary>Adds keys for names that were stored by an earlier version or another program.</summary>
    static void ReserveAll(Database data)
    {
        var players = data.Rows($"select id, name, coalesce(key, '') from players left join name_keys on player = id",
            row => new { Id = row.GetString(0), Name = row.GetString(1), Key = row.GetString(2) });
        foreach (var player in players.Where(player => player.Key != KeyOf(player.Name)))
            Reserve(data, player.Id, player.Name);
    }

    /// <summary>The normalized name: ignores case and invisible characters.</summary>
    static string KeyOf(string name) => RemoveUnsupported(name).ToUpperInvariant();

    public static bool IsAllowed(string name) => name.Length is > 0 and <= MaxLength && name.All(IsAllowed);

    static bool IsAllowed(char letter) => char.IsAscii(letter)
        ? char.IsAsciiLetterOrDigit(letter) || letter == '_'
        : !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.OtherPunctuation;

    /// <summary>Removes invisible characters, emoji and combining marks, which the client's field rejects too.</summary>
    static string RemoveUnsupported(string name) => string.Concat(name.Where(IsSupported));

    static bool IsSupported(char letter) => char.GetUnicodeCategory(letter) is not (
        UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned) && !InvisibleLetters.Contains(letter);
}
