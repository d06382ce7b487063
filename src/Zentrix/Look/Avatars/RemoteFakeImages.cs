using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>The built-in pictures by their full address.</summary>
public sealed class RemoteFakeImages
{
    const int FreeAvatarCount = 30;
    const int WonAvatarCount = 10;

    public required IReadOnlyDictionary<string, Picture> Images { get; init; }

    /// <summary>Those that everybody may wear; the others have to be won.</summary>
    public IReadOnlyList<string> Free { get; init; } = [];

    public static RemoteFakeImages Avatars() => new()
    {
        Images = Enumerable.Range(1, FreeAvatarCount + WonAvatarCount).ToDictionary(AddressOf, number => Pictures.Find($"Avatars/{number:00}")),
        Free = [.. Enumerable.Range(1, FreeAvatarCount).Select(AddressOf)],
    };

    static string AddressOf(int number) => $"https://art.zentrix.game/avatars/{number:00}.png";
}
