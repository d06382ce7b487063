namespace LocalServer.Accounts;

/// <summary>The pictures that every client ships with, known by their full address.</summary>
static class Avatars
{
    public static readonly string[] All =
        [.. Enumerable.Range(1, 30).Select(number => $"https://art.zentrix.game/avatars/{number:00}.png")];
}
