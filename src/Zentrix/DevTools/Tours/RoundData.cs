namespace Velkor.Zentrix.DevTools.Tours;

/// <summary>A round of a tournament that has several.</summary>
/// <param name="Index">Zero-based.</param>
sealed record RoundData(int Index, uint EntryGems, float ScoreMultiplier, RoundState State);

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
