/*
 * Names the games; None is -1, so an unset field reads as Blocks.
 */
namespace Velkor.Zentrix.Core.Data;

public enum GameType
{
    None = -1,
    Blocks = 0,
    Match3 = 1,
}
