using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Games;

/// <summary>One game to be played.</summary>
public sealed record GameRequest(GameType Type)
{
    /// <summary>A game of the server's catalogue, with what the player has learned and reached in it so far.</summary>
    public GameRequest(Session session, GameData game) : this(game.Type)
    {
        IsFirstGame = !session.HasLearned(game);
        Learned = () => session.Learn(game);
        BestScore = session.FindBestScore(game.Type);
        Settings = game.Gameplay;
    }

    /// <summary>The player's first game of this type: it should explain itself.</summary>
    public bool IsFirstGame { get; init; }

    /// <summary>Called once in a first game, when the player knows how to play: the next one isn't the first any more.</summary>
    public Action? Learned { get; init; }

    /// <summary>The most points that the player has had in this game so far; empty before there were any.</summary>
    public uint? BestScore { get; init; }

    /// <summary>Called with the final score as soon as the rules have ended the game, before the player sees it.</summary>
    public Action<uint>? Ended { get; init; }

    /// <summary>
    /// Called after <see cref="Ended"/> when the player closes the program with the game: hands the score in. If that fails,
    /// the next start does it.
    /// </summary>
    public Func<GameResultData, Task>? HandIn { get; init; }

    /// <summary>Called when the player stops a game whose time will run out all the same, and with nothing when they are back in time.</summary>
    public Action<PausedScore?>? Paused { get; init; }

    /// <summary>The game's own settings, exactly as the server sent them.</summary>
    public JRaw? Settings { get; init; }

    /// <summary>The score is handed in for an advertisement.</summary>
    public bool IsForAds { get; init; }
}
