using System.Globalization;
using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>What players may call themselves.</summary>
static class Names
{
    const int Longest = 16;

    /// <summary>Gives the player a name that nobody else has.</summary>
    public static void Change(Call call)
    {
        var name = call.Text("name");
        if (!IsAllowed(name))
            throw new Refusal("name_wrong", $"A name has 1 to {Longest} letters or digits.");
        if (IsTaken(call, name))
            throw new Refusal("name_taken", "Somebody else has this name.");
        call.Data.Run($"update players set name = {name} where id = {call.Player}");
    }

    /// <summary>Whether somebody other than the caller has the name, in capitals or not.</summary>
    public static bool IsTaken(Call call, string name) =>
        call.Data.Value<long>($"select count(*) from players where name = {name} collate nocase and id <> {call.Player}") > 0;

    public static bool IsAllowed(string name) => name.Length is > 0 and <= Longest && name.All(IsAllowed);

    static bool IsAllowed(char letter) => char.IsAscii(letter)
        ? char.IsAsciiLetterOrDigit(letter) || letter == '_'
        : !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.OtherPunctuation;
}
