namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>The score at which a stage begins, and its speed relative to the start.</summary>
public readonly record struct Stage(uint Score, float Speed);
