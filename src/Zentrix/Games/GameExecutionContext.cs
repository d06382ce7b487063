using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games;

/// <summary>For tournaments, until they call the <see cref="GameRunner"/> themselves.</summary>
public sealed class GameExecutionContext(GameType gameType, string sceneName, bool tutorialActive, JRaw? balance, GameScreensContext screensContext)
    : TaskCompletionSource<GameResultData>
{
    public string SceneName => sceneName;

    public GameRequest Request { get; } =
        new(gameType) { IsFirstGame = tutorialActive, Settings = balance, IsForAds = screensContext.gameSubmitButtonWithAds };
}

public readonly record struct GameScreensContext(bool gameSubmitButtonWithAds);
