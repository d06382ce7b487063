namespace LocalServer.Accounts;

/// <summary>The avatars that ship with every client, identified by their URL.</summary>
static class Avatars
{
    /// <summary>Free for everybody.</summary>
    public static readonly string[] All = Urls(1, 30);

    /// <summary>Only available as prizes.</summary>
    public static readonly string[] Prizes = Urls(31, 10);

    static string[] Urls(int first, int count) =>
        [.. Enumerable.Range(first, count).Select(number => $"https://art.zentrix.game/avatars/{number:00}.png")];
}
