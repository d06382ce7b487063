namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>Asks for another game in the tournament played last; the source is for analytics.</summary>
public readonly record struct StartTournamentGameContext(string source);
