using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>The games on offer.</summary>
static class Games
{
    public static readonly Game Blocks = new("blocks", "Blocks", Scene: "Blocks", TypicalScore: 10_000, ScoreStep: 10);

    static readonly Game[] All = [Blocks];

    public static void AddTo(Api api) => api.Post("game/list", _ => All.Select(game => new
    {
        game.Id,
        game.Name,
        GameType = game.Scene,
        ImageUrl = "",
        TierId = "main",
        game.Gameplay,
    }));
}
