using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

/// <summary>Plays games, one at a time.</summary>
public sealed class GameRunner(Session session)
{
    readonly ObservableValue<bool> _isPlaying = new();

    public ReadOnlyObservableValue<bool> IsPlaying => _isPlaying;

    /// <summary>Opens a game and ends with its result. Whatever goes wrong while it opens reaches the caller.</summary>
    public async Task<GameResultData> PlayAsync(GameRequest request)
    {
        var host = session.Open(new GameHost(session, request));
        _isPlaying.Value = true;
        try
        {
            host.Begin();
            return await host.Answer;
        }
        finally
        {
            host.Close();
            _isPlaying.Value = false;
        }
    }
}
