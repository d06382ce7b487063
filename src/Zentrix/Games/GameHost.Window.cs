using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Games;

// What happens to the game when the window is hidden or closed, or the program ends.
public sealed partial class GameHost
{
    const double SubmitTimeoutSeconds = 5;

    bool _isQuitting;

    protected override void OnDestroyed() => App.Lifecycle.Closing -= OnWindowClosing;

    void WatchWindow()
    {
        App.Lifecycle.Closing += OnWindowClosing;
        Node.Own(App.Lifecycle.IsEnding.SubscribeToChanges(_ => OnProgramEnding()));
        Node.Own(App.Lifecycle.IsPaused.SubscribeToChanges(isHidden =>
        {
            if (isHidden) OnWindowHidden();
        }));
    }

    /// <summary>
    /// Pauses the game, or at least makes it resume with a countdown, so that the player doesn't return to a running game.
    /// </summary>
    void OnWindowHidden()
    {
        if (_times.HasStarted && Rules.PausesWhenHidden)
        {
            Pause();
            return;
        }
        // Before the first move, the game waits for the player anyway.
        var isWaiting = !_times.HasStarted && !App.Clock.IsPaused;
        if (isWaiting || _pauseController.Screen is not null || _phase >= GamePhase.ScoreFinal) return;
        _pauseController.Begin();
        // The next frame comes only when the window is visible again. If the player has restored it to close it, the confirmation is open
        // by then.
        App.Clock.NextFrame(() =>
        {
            if (_pauseController.Screen is null) _pauseController.StartCountdown();
        });
    }

    /// <summary>
    /// Closing the window gives up the game, so the player must confirm it. Closing it again quits without waiting for the answer or the
    /// server.
    /// </summary>
    async void OnWindowClosing()
    {
        if (_isQuitting || Node.Find<EndGameScreen>() is not null)
        {
            App.Lifecycle.Quit();
            return;
        }
        if (_phase < GamePhase.ScoreFinal)
        {
            Pause();
            if (!await WhileAlive(_pauseController.Screen!.AskToEndAsync())) return;
        }
        _isQuitting = true;
        var result = Finish(hasGivenUp: true);
        using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
        if (_request.SubmitScore is { } submit) await Task.WhenAny(submit(result), App.Clock.Unscaled.Delay(SubmitTimeoutSeconds));
        App.Lifecycle.Quit();
    }

    /// <summary>
    /// The game can't be resumed later, so its current score counts. Before the first move and in the tutorial there is none.
    /// </summary>
    void OnProgramEnding()
    {
        if (_times.HasStarted && _phase == GamePhase.Playing) Finish(hasGivenUp: true);
    }
}
