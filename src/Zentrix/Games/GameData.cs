using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games;

/// <summary>A game of the server's catalogue.</summary>
public sealed class GameData
{
    public string Id = "";
    public string Name = "";
    public GameType Type = GameType.None;

    /// <summary>The scene to load.</summary>
    public string Scene = "";

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Gameplay;
}
