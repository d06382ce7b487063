using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games;

/// <summary>A game of the server's catalog.</summary>
public sealed record GameData
{
    public string Id { get; init; } = "";

    /// <summary>For analytics only; players see <see cref="GameType.Title"/>.</summary>
    public string Name { get; init; } = "";

    /// <summary>The server's name for the type, also used in analytics and stored data.</summary>
    public string TypeName { get; init; } = "";

    public GameType Type => GameType.Find(TypeName);

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Gameplay { get; init; }
}
