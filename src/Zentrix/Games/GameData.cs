using Newtonsoft.Json.Linq;
using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Games;

/// <summary>A game of the server's catalogue.</summary>
public sealed class GameData
{
    public string id = "";
    public string name = "";
    public GameType type = GameType.None;

    /// <summary>The scene to load.</summary>
    public string scene = "";

    public string activityIcon = "";
    public string tierId = "";

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? gameplay;

    public static GameType GameTypeFromString(string text)
    {
        if (text.Contains("block", StringComparison.InvariantCultureIgnoreCase)) return GameType.Blocks;
        if (text.Contains("match", StringComparison.InvariantCultureIgnoreCase)) return GameType.Match3;
        return GameType.None;
    }

    public static string GameTypeToString(GameType type) =>
        type == GameType.None ? "" : LocalizationTool.GetTranslation(type.Title) ?? type.Name;
}
