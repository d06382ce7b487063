namespace LocalServer.Competitions;

/// <summary>What a game tells about how good its player is.</summary>
/// <param name="Cents">What its first place won in cash, and a bad score lost.</param>
readonly record struct PlayedGame(long Score, long Cents = 0);
