namespace Velkor.Zentrix.Games.Common;

/// <summary>How far a game is.</summary>
public enum GameState
{
    /// <summary>It waits for the first move.</summary>
    Start = 0,
    Action = 1,
    GameOver = 2,
}
