namespace Velkor.Zentrix.Games;

/// <summary>The most points that the player has ever had in each game.</summary>
static class BestScores
{
    const string BestScoresSave = "BEST_SCORES_SAVE";

    /// <summary>Empty before the first point.</summary>
    public static uint? FindBestScore(this Session session, GameData game) => Load(session).TryGetValue(game.TypeName, out var best) ? best : null;

    public static void KeepBestScore(this Session session, GameData game, uint score)
    {
        if (score <= (session.FindBestScore(game) ?? 0)) return;
        session.Storage.Save(BestScoresSave, new Dictionary<string, uint>(Load(session)) { [game.TypeName] = score });
    }

    static Dictionary<string, uint> Load(Session session) => session.Storage.Load<Dictionary<string, uint>>(BestScoresSave, []);
}
