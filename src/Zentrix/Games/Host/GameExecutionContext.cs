using System.Runtime.CompilerServices;
using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games.Host;

/// <summary>A request to play one game. Awaiting it yields the result; it is cancelled if the game goes before it ends.</summary>
public sealed class GameExecutionContext(GameType gameType, string sceneName, bool tutorialActive, JRaw? balance, GameScreensContext screensContext)
    : TaskCompletionSource<GameResultData>
{
    public GameType GameType => gameType;

    public string SceneName => sceneName;

    /// <summary>It is the player's first game in this scene.</summary>
    public bool TutorialActive => tutorialActive;

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Balance => balance;

    public GameScreensContext ScreensContext => screensContext;

    public TaskAwaiter<GameResultData> GetAwaiter() => Task.GetAwaiter();
}
