namespace Velkor.Zentrix.Games.Host;

/// <summary>Why the host ends a game.</summary>
public enum GameOverExternalReason
{
    NONE = 0,
    GAME_TIME_IS_UP = 1,
    EXIT = 2,
}
