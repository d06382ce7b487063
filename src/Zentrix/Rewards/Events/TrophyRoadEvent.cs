namespace Velkor.Zentrix.Rewards.Events;

/// <summary>Has levels of its own; see <see cref="TrophyRoad"/> for the player's part in it.</summary>
public sealed record TrophyRoadEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End) : GameEvent(Id, Name, Start, End);
