namespace Velkor.Zentrix.Analytics;

/// <summary>
/// Identifies an ad in a series, counted from 1. The source type is its purpose, the placement its position in the game.
/// </summary>
public readonly record struct AdInfo(uint Number, string? SourceType, string? TournamentPassId, string Type, string Placement);
