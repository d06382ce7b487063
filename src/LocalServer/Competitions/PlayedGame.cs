namespace LocalServer.Competitions;

/// <param name="Cents">What its first place won.</param>
readonly record struct PlayedGame(long Score, long Cents = 0);
