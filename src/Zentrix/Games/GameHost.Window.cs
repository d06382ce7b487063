using Velkor.Zentrix.Games.Host;

namespace Velkor.Zentrix.Games;

// Handles a window that is hidden or closed during a game, and the end of the program.
public sealed partial class GameHost
{
    const double SubmitTimeoutSeconds = 5;

    bool _isClosing;

    protected override void OnDestroyed() => App.Lifecycle.Closing -= CloseWindow;

    void WatchWindow()
    {
        App.Lifecycle.Closing += CloseWindow;
        Node.Own(App.Lifecycle.IsEnding.SubscribeToChanges(_ => EndWithProgram()));
        Node.Own(App.Lifecycle.IsPaused.SubscribeToChanges(isHidden =>
        {
            if (isHidden) StopUnseen();
        }));
    }

    /// <summary>
    /// Called when the window is hidden: pauses the game, or at least lets it resume with a countdown, so that nobody returns to a running
    /// game.
    /// </summary>
    void StopUnseen()
    {
        if (_times.AreStarted && Rules.PausesWhenHidden)
        {
            Pause();
            return;
        }
        // Before the first move the game waits for the player anyway.
        var isWaiting = !_times.AreStarted && !App.Clock.IsPaused;
        if (isWaiting || _pauseController.Screen is not null || _phase >= GamePhase.ScoreFinal) return;
        _pauseController.Begin();
        // The next frame comes only when the window is visible again. If the player restored it to close it, the confirmation is open by
        // then.
        App.Clock.NextFrame(() =>
        {
            if (_pauseController.Screen is null) _pauseController.StartCountdown();
        });
    }

    /// <summary>
    /// Closing the window during a game means giving up, so it asks for the same confirmation. Closing it again quits without waiting for
    /// the confirmation or the server.
    /// </summary>
    async void CloseWindow()
    {
        if (_isClosing || Node.Find<EndGameScreen>() is not null)
        {
            App.Lifecycle.Quit();
            return;
        }
        if (_phase < GamePhase.ScoreFinal)
        {
            Pause();
            if (!await WhileAlive(_pauseController.Screen!.AskToEndAsync())) return;
        }
        _isClosing = true;
        var result = Finish(gaveUp: true);
        using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
        if (_request.SubmitScore is { } handIn) await Task.WhenAny(handIn(result), App.Clock.Unscaled.Delay(SubmitTimeoutSeconds));
        App.Lifecycle.Quit();
    }

    /// <summary>
    /// The game can't be resumed later, so its current score counts. Before the first move and in the tutorial there is none.
    /// </summary>
    void EndWithProgram()
    {
        if (_times.AreStarted && _phase == GamePhase.Playing) Finish(gaveUp: true);
    }
}
