using System.Text.Json.Nodes;
using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>A game type for tournaments.</summary>
/// <param name="ClientGameType">The name of the client's <c>GameType</c>.</param>
sealed record Game(string Id, string Name, string ClientGameType)
{
    /// <summary>Average score of a typical player.</summary>
    public required int TypicalScore { get; init; }

    /// <summary>All scores are multiples of this.</summary>
    public int ScoreStep { get; init; } = 1;

    /// <summary>Simulates one game of a player with the given average score.</summary>
    public required Func<double, Random, double> Play { get; init; }

    /// <summary>How random the scores are. The higher, the more games it takes to estimate a player's skill.</summary>
    public double Randomness { get; init; } = 1;

    /// <summary>The longest possible duration of a game, in seconds.</summary>
    public required int MaxSeconds { get; init; }

    /// <summary>The highest possible score after this many seconds.</summary>
    public required Func<long, long> MaxScore { get; init; }

    /// <summary>The game's settings, sent to the client unchanged.</summary>
    public JsonNode? Gameplay { get; } = ReadGameplay(Id);

    /// <summary>Rounds down to a score that is possible in this game.</summary>
    public long RoundToPossible(double score) => (long)Math.Min(score, uint.MaxValue - ScoreStep) / ScoreStep * ScoreStep;

    /// <summary>Refuses a score that is impossible this many seconds after the entry.</summary>
    public void Check(uint score, long seconds)
    {
        // The score may be submitted hours after the game. The seconds are negative if the clock was set back since the entry.
        var played = seconds < 0 ? MaxSeconds : Math.Min(seconds + 1, MaxSeconds);
        if (score > MaxScore(played))
            throw new Refusal("score_impossible", "Nobody gets so many points in this time.");
    }

    static JsonNode? ReadGameplay(string id)
    {
        using var file = typeof(Game).Assembly.GetManifestResourceStream($"{id}.json");
        return file is null ? null : JsonNode.Parse(file);
    }
}
