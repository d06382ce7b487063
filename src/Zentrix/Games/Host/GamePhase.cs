namespace Velkor.Zentrix.Games.Host;

/// <summary>The phases of a game. Pauses are possible in all but the last.</summary>
enum GamePhase
{
    /// <summary>The tutorial of a first game: the clock is stopped, and pauses are free.</summary>
    Tutorial,

    Playing,

    /// <summary>The score is final, but the last move is still animated.</summary>
    ScoreFinal,

    /// <summary>The game shows how it ended.</summary>
    Ending,

    /// <summary>The player sees the final score, or has left.</summary>
    Over,
}
