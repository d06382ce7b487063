using System.Globalization;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>What players may call themselves. Two names are one when people can't tell them apart.</summary>
static class Names
{
    const int Longest = 16;

    // Korean writes them where a syllable lacks a part.
    const string BlankLetters = "\u115F\u1160\u3164\uFFA0";

    public static void AddTo(Api api)
    {
        api.Tables("""
            create table if not exists name_keys (
                player text primary key references players on delete cascade,
                key text not null
            ) without rowid;
            create index if not exists name_keys_by_key on name_keys (key)
            """);
        api.Prepare(ReserveAll);
    }

    /// <summary>Gives the player a name that nobody else has.</summary>
    public static void Change(Call call)
    {
        var name = AsSeen(call.Text("name"));
        if (!IsAllowed(name))
            throw new Refusal("name_wrong", $"A name has 1 to {Longest} letters or digits.");
        if (IsTaken(call, name))
            throw new Refusal("name_taken", "Somebody else has this name.");
        call.Data.Run($"update players set name = {name} where id = {call.Player}");
        Reserve(call.Data, call.Player, name);
    }

    /// <summary>Keeps others from a player's name.</summary>
    public static void Reserve(Database data, string player, string name) =>
        data.Run($"insert or replace into name_keys values ({player}, {KeyOf(name)})");

    /// <summary>Whether only others have the name. Whoever shares one with them, as was possible once, may keep it.</summary>
    public static bool IsTaken(Call call, string name)
    {
        var owners = call.Data.Rows($"select player from name_keys where key = {KeyOf(name)}", row => row.GetString(0));
        return owners.Count > 0 && !owners.Contains(call.Player);
    }

    /// <summary>Names may come from an earlier version, or from another program.</summary>
    static void ReserveAll(Database data)
    {
        var players = data.Rows($"select id, name, coalesce(key, '') from players left join name_keys on player = id",
            row => new { Id = row.GetString(0), Name = row.GetString(1), Key = row.GetString(2) });
        foreach (var player in players.Where(player => player.Key != KeyOf(player.Name)))
            Reserve(data, player.Id, player.Name);
    }

    /// <summary>The same for all names that look alike, in capitals or not.</summary>
    static string KeyOf(string name) => AsSeen(name).ToUpperInvariant();

    public static bool IsAllowed(string name) => name.Length is > 0 and <= Longest && name.All(IsAllowed);

    static bool IsAllowed(char letter) => char.IsAscii(letter)
        ? char.IsAsciiLetterOrDigit(letter) || letter == '_'
        : !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.OtherPunctuation;

    /// <summary>Without letters that show nothing, and without emoji and lone accents: the client's field takes none of them.</summary>
    static string AsSeen(string name) => string.Concat(name.Where(IsSeen));

    static bool IsSeen(char letter) => char.GetUnicodeCategory(letter) is not (
        UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned) && !BlankLetters.Contains(letter);
}
