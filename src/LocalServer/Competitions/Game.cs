using System.Text.Json.Nodes;

namespace LocalServer.Competitions;

/// <summary>A game that tournaments are played in.</summary>
/// <param name="Scene">The client's scene that plays it.</param>
/// <param name="TypicalScore">What a usual player reaches; the rivals' scores gather around it.</param>
/// <param name="ScoreStep">Every score is a multiple of it.</param>
sealed record Game(string Id, string Name, string Scene, int TypicalScore, int ScoreStep)
{
    /// <summary>The game's own settings, passed on to it as they are.</summary>
    public JsonNode Gameplay { get; } = ReadGameplay(Id);

    static JsonNode ReadGameplay(string id)
    {
        using var file = typeof(Game).Assembly.GetManifestResourceStream($"{id}.json")!;
        return JsonNode.Parse(file)!;
    }
}
