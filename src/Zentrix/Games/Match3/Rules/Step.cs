namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>A part of a move, animated before the next one begins.</summary>
public abstract record Step;
