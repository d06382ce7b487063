namespace Velkor.Zentrix.Games;

public enum GameType
{
    None = -1,
    Blocks = 0,
    Match3 = 1,
}
