using Velkor.Engine.Art;

namespace Velkor.Zentrix.Games;

/// <summary>The faces of the games; one that we don't know has that of the product.</summary>
public static class GamePictures
{
    public static Picture Icon(GameType game) => Find(game, "icon");

    /// <summary>Wide, to lie behind a card.</summary>
    public static Picture Cover(GameType game) => Find(game, "cover");

    static Picture Find(GameType game, string kind) =>
        game == GameType.None ? Pictures.Find("Brand/mark") : Pictures.Find($"Games/{game.ToString().ToLowerInvariant()}-{kind}");
}
