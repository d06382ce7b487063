namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>One stage of a tournament that is played in several.</summary>
/// <param name="Index">From 0.</param>
/// <param name="EntryGems">What it costs.</param>
/// <param name="ScoreMultiplier">How much its points count.</param>
/// <param name="State">How far the player is in it.</param>
sealed record RoundData(int Index, uint EntryGems, float ScoreMultiplier, RoomState State);

enum RoomState : byte
{
    NOT_READY = 0,
    READY_TO_GAME = 1,
    GAMING = 2,
    WAITING_PLAYERS = 3,
    WIN = 4,
    LOSE = 5,
    CLAIMED = 6,
}
