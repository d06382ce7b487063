using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>The built-in pictures by their full address.</summary>
public sealed class RemoteFakeImages
{
    const int AvatarCount = 30;

    public required IReadOnlyDictionary<string, Picture> Images { get; init; }

    public static RemoteFakeImages Avatars() => new()
    {
        Images = Enumerable.Range(1, AvatarCount).ToDictionary(
            number => $"https://art.zentrix.game/avatars/{number:00}.png",
            number => Pictures.Find($"Avatars/{number:00}")),
    };
}
