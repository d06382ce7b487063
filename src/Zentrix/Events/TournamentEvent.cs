using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Events;

/// <summary>Opens a tournament that the lobby doesn't offer.</summary>
public sealed record TournamentEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End, Tournament Tournament)
    : GameEvent(Id, Name, Start, End);
