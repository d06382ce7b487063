/*
 * Keeps the type names of completed games as one array in the session's storage.
 */
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>Stores for which games the player has completed the tutorial.</summary>
public static class TutorialProgress
{
    const string PlayedGamesSave = "PLAYED_GAMES_SAVE";

    public static bool HasCompletedTutorial(this Session session, GameData game) => Load(session).Contains(game.TypeName);

    /// <summary>
    /// Saving replaces the whole array, so the earlier names are loaded and written again.
    /// </summary>
    public static void CompleteTutorial(this Session session, GameData game) => session.Storage.Save<string[]>(PlayedGamesSave, [.. Load(session), game.TypeName]);

    static string[] Load(Session session) => session.Storage.Load<string[]>(PlayedGamesSave, []);
}
