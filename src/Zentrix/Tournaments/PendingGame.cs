using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// A game whose result isn't confirmed by the server, or whose room isn't reported to analytics yet. Stored on this device: the names are
/// part of the format.
/// </summary>
/// <param name="IsSeen">Whether the game has opened. If not, its entry is refunded.</param>
/// <param name="Score">Set once the game has ended.</param>
/// <param name="IsRefused">Whether the server has refused the score.</param>
sealed record PendingGame(string TournamentId, bool IsSeen = false, uint? Score = null, bool IsRefused = false)
{
    /// <summary>Idempotency key of the requests that enter this game, submit its score and end it.</summary>
    public string Key { get; init; } = IdempotencyKey.NewValue();

    /// <summary>ID of the game's pass, and later of its participation. Null until the server has accepted the entry.</summary>
    public string? PassId { get; init; }

    /// <summary>How the entry was paid, as reported to analytics. Null once the end of the game was reported.</summary>
    public string? StartOption { get; init; }

    /// <summary>Whether the game's room was reported to analytics.</summary>
    public bool IsReported { get; init; }

    /// <summary>Set during a pause that doesn't stop the game's time.</summary>
    public PausedScore? Paused { get; init; }

    /// <summary>
    /// Resolves a pause that the player can't return from: if the time has run out, the score counts; otherwise the game is abandoned.
    /// </summary>
    public PendingGame WithoutPause()
    {
        if (Paused is not { } paused) return this;
        var now = App.Clock.UtcNow;
        // If the clock was set back, decide in the player's favor.
        var isTimeUp = now >= paused.TimeIsUpAt || now < paused.PausedAt;
        return this with { Score = isTimeUp ? paused.Score : null, Paused = null };
    }
}
