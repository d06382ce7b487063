using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>The games that the player has learnt; the first one of each kind explains itself.</summary>
public static class PlayedGames
{
    const string PLAYED_GAMES_SAVE = "PLAYED_GAMES_SAVE";

    public static bool HasLearned(this Session session, GameData game) => Load(session).Contains(game.scene);

    public static void Learn(this Session session, GameData game) => session.Storage.Save<string[]>(PLAYED_GAMES_SAVE, [.. Load(session), game.scene]);

    static string[] Load(Session session) => session.Storage.Load<string[]>(PLAYED_GAMES_SAVE, []);
}
