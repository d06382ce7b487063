using Velkor.Zentrix.Games.Host;

namespace Velkor.Zentrix.Games;

// What becomes of a game whose player hides the window or closes it, or whose program ends.
public sealed partial class GameHost
{
    const double LongestHandInSeconds = 5;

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

    /// <summary>Nobody who comes back falls into a running game: there is a pause, or at least the countdown after one.</summary>
    void StopUnseen()
    {
        if (_times.AreStarted && Rules.PausesWhenHidden)
        {
            Pause();
            return;
        }
        // Before the first move there is nothing to miss.
        var isWaiting = !_times.AreStarted && !App.Clock.IsHeld;
        if (isWaiting || _standstill.Screen is not null || _phase >= GamePhase.Decided) return;
        _standstill.Begin();
        // The next frame is the first that is seen again. Whoever came back to close the window is being asked by then.
        App.Clock.NextFrame(() =>
        {
            if (_standstill.Screen is null) _standstill.CountIn();
        });
    }

    /// <summary>
    /// To close the window during a game is the same as to end it, so it asks the same. Whoever closes it once more waits
    /// neither for the question nor for the server.
    /// </summary>
    async void CloseWindow()
    {
        if (_isClosing || Node.Find<EndGameScreen>() is not null)
        {
            App.Lifecycle.Quit();
            return;
        }
        if (_phase < GamePhase.Decided)
        {
            Pause();
            if (!await Keep(_standstill.Screen!.AskToEndAsync())) return;
        }
        _isClosing = true;
        var result = Finish(gaveUp: true);
        using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
        if (_request.HandIn is { } handIn) await Task.WhenAny(handIn(result), App.Clock.Unscaled.Delay(LongestHandInSeconds));
        App.Lifecycle.Quit();
    }

    /// <summary>Nobody can come back to the game, so what was reached counts. Before the first move, and in the lessons, that is nothing.</summary>
    void EndWithProgram()
    {
        if (_times.AreStarted && _phase == GamePhase.Playing) Finish(gaveUp: true);
    }
}
