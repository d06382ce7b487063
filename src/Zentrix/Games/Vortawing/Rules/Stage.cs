namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>From this score on the flyer is so many times as fast as at first.</summary>
public readonly record struct Stage(uint Score, float Speed);
