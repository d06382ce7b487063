using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games;

/// <summary>A game of the server's catalogue.</summary>
public sealed record GameData
{
    public string Id { get; init; } = "";

    /// <summary>For analytics. Players read the title of the type.</summary>
    public string Name { get; init; } = "";

    /// <summary>What the server calls the type; analytics and our own records keep it.</summary>
    public string TypeName { get; init; } = "";

    public GameType Type => GameType.Find(TypeName);

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Gameplay { get; init; }
}
