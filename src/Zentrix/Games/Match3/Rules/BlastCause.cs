/*
 * Names what removed a blast's tiles: match, special tile or booster.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public enum BlastCause
{
    Match,
    VerticalRocket,
    HorizontalRocket,
    Bomb,
    Lightning,
    Magnet,
    Hammer,
}
