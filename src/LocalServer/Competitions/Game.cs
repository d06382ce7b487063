using System.Text.Json.Nodes;
using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>A game that tournaments are played in.</summary>
/// <param name="Scene">The client's scene that plays it.</param>
sealed record Game(string Id, string Name, string Scene)
{
    /// <summary>What a usual player reaches on average.</summary>
    public required int TypicalScore { get; init; }

    /// <summary>Every score is a multiple of it.</summary>
    public int ScoreStep { get; init; } = 1;

    /// <summary>How one game ends for somebody who reaches so many points on average.</summary>
    public required Func<double, Random, double> Play { get; init; }

    /// <summary>How much luck weighs: so many games tell as much about their player as one does where it weighs little.</summary>
    public double Luck { get; init; } = 1;

    /// <summary>How many seconds a game can last.</summary>
    public required int Length { get; init; }

    /// <summary>Not even a perfect player has more points after so many seconds.</summary>
    public required Func<long, long> MostPoints { get; init; }

    /// <summary>The game's own settings, passed on to it as they are.</summary>
    public JsonNode? Gameplay { get; } = ReadGameplay(Id);

    /// <summary>The highest score up to this one that the game can end with.</summary>
    public long Reachable(double score) => (long)Math.Min(score, uint.MaxValue - ScoreStep) / ScoreStep * ScoreStep;

    /// <summary>Refuses a score that can't be real so many seconds after the entry. It may come hours after the game.</summary>
    public void Check(uint score, long seconds)
    {
        // Less than none have passed when the clock was set back meanwhile.
        var played = seconds < 0 ? Length : Math.Min(seconds + 1, Length);
        if (score > MostPoints(played))
            throw new Refusal("score_impossible", "Nobody gets so many points in this time.");
    }

    static JsonNode? ReadGameplay(string id)
    {
        using var file = typeof(Game).Assembly.GetManifestResourceStream($"{id}.json");
        return file is null ? null : JsonNode.Parse(file);
    }
}
