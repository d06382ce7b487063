using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>What the <see cref="GameHost"/> needs to run a game: its type, the player's progress in it, and callbacks.</summary>
public sealed record GameRequest(GameType Type)
{
    /// <summary>Creates a request for a game of the server's catalog, with the player's tutorial progress and best score.</summary>
    public GameRequest(Session session, GameData game) : this(game.Type)
    {
        IsFirstGame = !session.HasCompletedTutorial(game);
        TutorialCompleted = () => session.CompleteTutorial(game);
        BestScore = session.FindBestScore(game.Type);
        Settings = game.Gameplay;
    }

    /// <summary>True until the player has completed the game's tutorial or, if there is none, a whole game.</summary>
    public bool IsFirstGame { get; init; }

    /// <summary>Called once in a first game, when the player completes the tutorial or, if there is none, the game.</summary>
    public Action? TutorialCompleted { get; init; }

    /// <summary>The player's best score in this game so far; null before the first point.</summary>
    public uint? BestScore { get; init; }

    /// <summary>Called with the final score as soon as the rules have ended the game, before the player sees it.</summary>
    public Action<uint>? Ended { get; init; }

    /// <summary>
    /// Submits the score if the player closes the program during the game. Called after <see cref="Ended"/>. If it fails, the next start of
    /// the program retries it.
    /// </summary>
    public Func<GameResultData, Task>? SubmitScore { get; init; }

    /// <summary>
    /// Called with the current score when the player pauses a game whose time can run out meanwhile, and with null when the game resumes.
    /// </summary>
    public Action<PausedScore?>? Paused { get; init; }

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Settings { get; init; }

    /// <summary>The player has to watch an ad to submit the score.</summary>
    public bool IsForAds { get; init; }
}
