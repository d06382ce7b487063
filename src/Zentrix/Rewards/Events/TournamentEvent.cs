using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>Opens a tournament that the lobby doesn't offer.</summary>
public sealed record TournamentEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End, MultipassTournamentData Tournament)
    : GameEvent(Id, Name, Start, End);
