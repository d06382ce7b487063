namespace Velkor.Zentrix.Events;

/// <summary>An event with its own levels; see <see cref="TrophyRoad"/> for the player's progress.</summary>
public sealed record TrophyRoadEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End) : GameEvent(Id, Name, Start, End);
