namespace LocalServer.Competitions;

/// <summary>The right to play one tournament game.</summary>
/// <param name="Price">Index of the price that was paid; null for a free entry.</param>
sealed record Pass(long Number, string Id, string Tournament, int? Price, long Opened);
