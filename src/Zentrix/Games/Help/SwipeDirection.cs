namespace Velkor.Zentrix.Games.Help;

enum SwipeDirection
{
    Left,
    Right,
    Up,
    Down,
}
