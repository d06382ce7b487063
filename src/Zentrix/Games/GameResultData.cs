namespace Velkor.Zentrix.Games;

/// <summary>The result of a game. <see cref="Stats"/> is null if it was never played.</summary>
public readonly record struct GameResultData(uint Score, Dictionary<string, object>? Stats);
