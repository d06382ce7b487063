using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>Plays games, one at a time.</summary>
public sealed class GameRunner(Session session)
{
    /// <summary>Opens a game and ends with its result. Whatever goes wrong while it opens reaches the caller.</summary>
    public async Task<GameResultData> PlayAsync(GameRequest request)
    {
        var host = session.Open(new GameHost(session, request));
        host.Node.Own(session.Enter(Place.Game));
        try
        {
            host.Begin();
            return await host.Answer;
        }
        finally
        {
            host.Close();
        }
    }
}
