namespace Velkor.Zentrix.Games;

/// <summary>What is left of a game. One without <see cref="Stats"/> was never played.</summary>
public readonly record struct GameResultData(uint Score, Dictionary<string, object>? Stats);
