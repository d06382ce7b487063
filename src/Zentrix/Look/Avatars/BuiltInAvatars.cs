using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>The avatars that ship with the program, by URL.</summary>
public sealed class BuiltInAvatars
{
    const string ImagesUrl = "https://art.zentrix.game/images/";
    const int FreeAvatarCount = 30;
    const int WonAvatarCount = 10;

    public required IReadOnlyDictionary<string, Picture> Images { get; init; }

    /// <summary>The avatars that are free for all players; the others have to be won.</summary>
    public IReadOnlyList<string> Free { get; init; } = [];

    public static BuiltInAvatars Create() => new()
    {
        Images = Enumerable.Range(1, FreeAvatarCount + WonAvatarCount).ToDictionary(UrlOf, number => Pictures.Find($"Avatars/{number:00}")),
        Free = [.. Enumerable.Range(1, FreeAvatarCount).Select(UrlOf)],
    };

    /// <summary>Returns the URL of an avatar. Most IDs are URLs already.</summary>
    public static string UrlOf(string id) => id.StartsWith("http", StringComparison.Ordinal) ? id : ImagesUrl + id;

    static string UrlOf(int number) => $"https://art.zentrix.game/avatars/{number:00}.png";
}
