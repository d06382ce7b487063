namespace Velkor.Zentrix.DevTools.Tutorials;

enum RoundState : byte
{
    NotReady = 0,
    ReadyToGame = 1,
    Gaming = 2,
    WaitingPlayers = 3,
    Win = 4,
    Lose = 5,
    Claimed = 6,
}
