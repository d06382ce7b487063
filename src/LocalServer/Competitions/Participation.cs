namespace LocalServer.Competitions;

/// <summary>The player's part in one room, with the prize.</summary>
/// <param name="Price">Index of the price that was paid; null for a free entry.</param>
sealed record Participation(
    string Id, string Tournament, int? Price, long Score,
    long Played, long RoomOpened, long RoomCloses, long Cents, long Gems, bool Claimed);
