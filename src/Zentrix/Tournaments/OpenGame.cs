using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Tournaments;

/// <summary>A game that was entered and isn't settled with the server yet. It is kept on this device until then, whatever happens to the program.</summary>
/// <param name="IsSeen">The player has seen the game. One that never opened costs nothing.</param>
/// <param name="Score">There once the rules have ended the game.</param>
/// <param name="IsRefused">The server doesn't accept the score.</param>
sealed record OpenGame(string TournamentId, bool IsSeen = false, uint? Score = null, bool IsRefused = false)
{
    /// <summary>That of the wishes to enter this game, to hand in its score, and to end it.</summary>
    public string Key { get; init; } = Wish.NewKey();
}
