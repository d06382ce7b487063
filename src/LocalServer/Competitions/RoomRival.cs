namespace LocalServer.Competitions;

/// <summary>A rival in one room.</summary>
/// <param name="Free">Whether the rival has a free entry.</param>
sealed record RoomRival(int Number, long Score, bool Free, long Joins);
