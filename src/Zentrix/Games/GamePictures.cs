using Velkor.Engine.Art;

namespace Velkor.Zentrix.Games;

/// <summary>For screens that aren't rebuilt yet.</summary>
public static class GamePictures
{
    public static Picture Icon(GameType game) => game.Icon;

    public static Picture Cover(GameType game) => game.Cover;
}
