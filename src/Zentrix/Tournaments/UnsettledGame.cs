using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Tournaments;

/// <summary>A game that was entered, until the server knows its end and analytics its room.</summary>
/// <param name="IsSeen">The player has seen the game. One that never opened costs nothing.</param>
/// <param name="Score">There once the game has ended.</param>
/// <param name="IsRefused">The server doesn't accept the score.</param>
sealed record UnsettledGame(string TournamentId, bool IsSeen = false, uint? Score = null, bool IsRefused = false)
{
    /// <summary>That of the wishes to enter this game, to hand in its score, and to end it.</summary>
    public string Key { get; init; } = Wish.NewKey();

    /// <summary>The right to hand in one score, once the server has given it.</summary>
    public string? PassId { get; init; }

    /// <summary>What the game was entered with, as analytics calls it. Empty once they know of its end.</summary>
    public string? StartOption { get; init; }

    /// <summary>Analytics have heard of its room.</summary>
    public bool IsReported { get; init; }

    /// <summary>There while the player pauses the game and its time runs on.</summary>
    public PausedScore? Paused { get; init; }

    /// <summary>As it stands once nobody can come back to it any more: the game was over before that, or was broken off.</summary>
    public UnsettledGame WithoutPause()
    {
        if (Paused is not { } paused) return this;
        var now = App.Clock.UtcNow;
        // A clock that was set back proves nothing against the player.
        var isTimeUp = now >= paused.TimeIsUpAt || now < paused.PausedAt;
        return this with { Score = isTimeUp ? paused.Score : null, Paused = null };
    }
}
