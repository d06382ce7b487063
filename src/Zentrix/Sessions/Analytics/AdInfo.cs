namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>
/// Which advertisement of a row an event is about, counted from 1. The source type tells what the player watches it for, the
/// placement where in the game it comes.
/// </summary>
public readonly record struct AdInfo(uint Number, string? SourceType, string? TournamentPassId, string Type, string Placement);
