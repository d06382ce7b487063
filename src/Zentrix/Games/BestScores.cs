using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>Stores the player's best score in each game.</summary>
static class BestScores
{
    const string BestScoresSave = "BEST_SCORES_SAVE";

    /// <summary>Returns null before the first point.</summary>
    public static uint? FindBestScore(this Session session, GameType game) => Load(session).TryGetValue(game.Name, out var best) ? best : null;

    public static void SaveBestScore(this Session session, GameType game, uint score)
    {
        if (score <= (session.FindBestScore(game) ?? 0)) return;
        session.Storage.Save(BestScoresSave, new Dictionary<string, uint>(Load(session)) { [game.Name] = score });
    }

    static Dictionary<string, uint> Load(Session session) => session.Storage.Load<Dictionary<string, uint>>(BestScoresSave, []);
}
