namespace Velkor.Zentrix.Games.Host;

/// <summary>How far a game has come. Pauses are possible in all phases but the last.</summary>
enum GamePhase
{
    /// <summary>A first game explains itself: no time counts, and pauses are free.</summary>
    Lessons,

    Playing,

    /// <summary>The score is final, but the last move is still to be seen.</summary>
    Decided,

    /// <summary>The game shows how it ended.</summary>
    Ending,

    /// <summary>The player reads the score, or has left.</summary>
    Over,
}
