using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games;

/// <summary>
/// Hosts a game: clock, pauses, score and result. The game adds its nodes to the <see cref="GameRoot"/>, reports points, calls
/// <see cref="End"/>, and is destroyed with the host.
/// </summary>
public sealed partial class GameHost : AppScreen<GameResultData>
{
    const float ResultMusicVolume = 0.2f;

    readonly Session _session;
    readonly GameRequest _request;
    readonly GameClock _clock;
    readonly PauseController _pauseController;
    readonly PlayTimes _times = new();
    readonly ObservableValue<uint> _score = new();
    readonly ReactiveEvent<bool> _leaving = new();
    Action? _tutorialCompleted;
    GamePhase _phase = GamePhase.Playing;
    PauseCost _pauseCost;
    int _pauses;
    uint _finalScore;

    public GameHost(Session session, GameRequest request)
    {
        (_session, _request) = (session, request);
        _tutorialCompleted = IsFirstGame ? request.TutorialCompleted : null;
        _clock = new(Rules.Seconds);
        _pauseController = new(this);
        Bar = new(this);
        Bar.PauseButton.Clicked += Pause;
        var warnings = new TimeWarnings(TimeLeft);
        Stack(GameRoot, warnings, Bar, Overlay, warnings.TextRoot, _pauseController).Fill().OnLayer(ScreenLayer.Game).Named(request.Type.Name).Add(this);
        WatchWindow();
    }

    /// <summary>The root of the game's nodes; it fills the screen.</summary>
    public Node GameRoot { get; } = Stack().Fill().Named("GameRoot");

    /// <summary>The root of what the game shows in front of the <see cref="Bar"/>.</summary>
    public Node Overlay { get; } = Stack().Fill().Named("Overlay");

    public GameBar Bar { get; }

    public GameRules Rules => _request.Type.Rules;

    /// <inheritdoc cref="GameRequest.IsFirstGame"/>
    public bool IsFirstGame => _request.IsFirstGame;

    /// <inheritdoc cref="GameRequest.Settings"/>
    public JRaw? Settings => _request.Settings;

    /// <summary>Statistics that are sent to analytics with the result.</summary>
    public Dictionary<string, object> Stats { get; } = [];

    /// <summary>Facts for the game-over screen: terms and their values, the most important first.</summary>
    public List<(string Term, string Value)> Summary { get; } = [];

    public AnalyticsEvents Analytics => _session.Analytics;

    public IReadOnlyObservableValue<uint> Score => _score;

    /// <summary>Returns the points that are earned, but not yet added to the score.</summary>
    public Func<uint> GetPendingPoints { get; set; } = () => 0;

    /// <inheritdoc cref="PauseController.IsPaused"/>
    public IReadOnlyObservableValue<bool> IsPaused => _pauseController.IsPaused;

    /// <summary>Null in a game without a time limit.</summary>
    public IReadOnlyObservableValue<TimeSpan?> TimeLeft => _clock.TimeLeft;

    /// <summary>Called when time is up: the game shows its ending, then calls <see cref="End"/>. If null, the game ends at once.</summary>
    public Action? TimeIsUp { get; set; }

    /// <summary>Raised before the host closes, for final points and statistics. True if the player gave up.</summary>
    public IReadOnlyReactiveEvent<bool> Leaving => _leaving;

    /// <summary>The score, including the pending points.</summary>
    uint ScoreSoFar => _score.Value + GetPendingPoints();

    /// <summary>Pauses are free in the tutorial and while the game shows its ending, since they bring no advantage then.</summary>
    PauseCost NextPauseCost => _phase == GamePhase.Playing && !_clock.IsUp ? Rules.CostOfPause(_pauses) : default;

    /// <summary>Plays a game and returns its result. Throws if the game can't be opened.</summary>
    public static async Task<GameResultData> PlayAsync(Session session, GameRequest request)
    {
        var host = session.Open(new GameHost(session, request));
        host.Node.Own(session.Enter(AppState.Game));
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

    /// <summary>Like <see cref="PlayAsync"/>, but logs errors and returns null if the game couldn't be played.</summary>
    public static async Task<GameResultData?> TryPlayAsync(Session session, GameRequest request)
    {
        try
        {
            var result = await session.WhileAlive(PlayAsync(session, request));
            return result.Stats is null ? null : result;
        }
        catch (Exception error)
        {
            Log.Error($"Cannot load game. Exception: {error}");
            return null;
        }
    }

    /// <summary>Overrides the time limit of the <see cref="Rules"/>. Has no effect once the clock has started.</summary>
    public void SetTimeLimit(float seconds) => _clock.SetLimit(seconds);

    /// <summary>
    /// Starts the tutorial of a first game: until <see cref="EndTutorial"/> the clock is stopped and pauses are free. If the player leaves
    /// earlier, it is shown again next time.
    /// </summary>
    public void BeginTutorial() => _phase = GamePhase.Tutorial;

    /// <summary>Ends the tutorial, and marks it as completed.</summary>
    public void EndTutorial()
    {
        if (_phase == GamePhase.Tutorial)
        {
            _phase = GamePhase.Playing;
            StartClock();
        }
        _tutorialCompleted?.Invoke();
        _tutorialCompleted = null;
    }

    /// <summary>Call this at the first move; <see cref="AddPoints"/> does it too.</summary>
    public void StartClock()
    {
        _times.Start();
        if (_phase == GamePhase.Playing) _clock.Start();
    }

    public void AddPoints(uint points)
    {
        _score.Value += points;
        StartClock();
    }

    /// <summary>Stops the clock until the returned object is disposed, for animations that must not cost the player time.</summary>
    public IDisposable HoldClock() => _clock.Hold();

    /// <summary>
    /// Makes the score final: it counts even if the program ends before it is submitted. Call this first, then show the end of the game.
    /// </summary>
    /// <param name="isAnimating">True while the last move is still animated: the music then continues until the next call.</param>
    public void FinalizeScore(bool isAnimating = false)
    {
        if (_phase < GamePhase.ScoreFinal) TakeFinalScore();
        if (isAnimating || _phase >= GamePhase.Ending) return;
        _phase = GamePhase.Ending;
        App.Sounds.StopAll();
        // Started early, because it takes a moment to begin. It is quiet below the result; the menu turns it up.
        App.Sounds.Play(Clips.MenuMusic, loop: true, ResultMusicVolume);
        _times.End();
    }

    /// <summary>
    /// Shows the score, after the game has shown its ending. <paramref name="victoryTerm"/> is the title if the player reached the
    /// game's goal.
    /// </summary>
    public async void End(string? victoryTerm = null)
    {
        if (_phase == GamePhase.Over) return;
        FinalizeScore();
        // In games without a tutorial, the first complete game counts as one.
        EndTutorial();
        _phase = GamePhase.Over;
        App.Sounds.PlayOnce(Clips.GameOver);
        Haptics.Play(HapticType.Success);
        var title = victoryTerm ?? (TimeLeft.Value <= TimeSpan.Zero ? "GameOver.TimeIsUp" : "GameOver.Title");
        var isBest = _finalScore > _request.BestScore;
        var screen = new GameOverScreen(title, _finalScore, Summary, isBest, isVictory: victoryTerm is not null, _request.IsForAds);
        screen.Node.SetParent(Node);
        await screen.Closed;
        // The event is named after Blocks, which used to be every player's first game.
        Analytics.TutorialStep("core_blocks_end_score");
        Leave(hasGivenUp: false);
    }

    /// <summary>Escape pauses the game. During the countdown after a pause, it reopens the pause screen.</summary>
    public override bool GoBack()
    {
        Pause();
        return true;
    }

    protected override void OnUpdate()
    {
        if (_pauseController.Screen is PauseScreen || !App.Lifecycle.HasFocus.Value) _times.AddWaitingTime();
        // Checked before the update, so that the player sees 0:00 for one frame.
        var isTimeUp = _clock.IsUp;
        _clock.Update();
        if (isTimeUp) OnTimeUp();
    }

    void Begin()
    {
        // The music of the last result is still playing if there was no menu in between.
        App.Sounds.StopAll();
        if (_request.Type.Open is not { } open) throw new InvalidOperationException($"There is no game {_request.Type}");
        _pauseController.Begin();
        open(this);
        if (Rules.SkipsCountdown) _pauseController.End();
        else if (Rules.HasStartScreen) AwaitPlayer(new(_request.Type, () => ScoreSoFar));
        else _pauseController.StartCountdown();
    }

    async void AwaitPlayer(StartScreen screen)
    {
        if (await _pauseController.ShowAsync(screen)) Leave(hasGivenUp: true);
        else if (Rules.HasCountdownAfterStart) _pauseController.StartCountdown();
        else _pauseController.End();
    }

    /// <summary>Reopening the pause screen during the countdown continues the same pause, at no further cost.</summary>
    async void Pause()
    {
        if (_phase == GamePhase.Over || _pauseController.Screen is not null) return;
        if (!IsPaused.Value)
        {
            _times.CountPause();
            PayForPause();
        }
        _clock.Pause(_pauseCost.TakesTime);
        var screen = new PauseScreen(_session, _request.Type, _pauseCost, NextPauseCost, () => ScoreSoFar);
        var pause = _pauseController.PauseAsync(screen, _clock.FreePauseSeconds);
        // By now, the game has dropped what the player was dragging, so the points for it are included.
        if (_clock.TimeIsUpAt is { } end) _request.Paused?.Invoke(new(ScoreSoFar, App.Clock.UtcNow, end));
        if (await pause) Leave(hasGivenUp: true);
        else Resume();
    }

    void PayForPause()
    {
        _clock.Update();
        var cost = NextPauseCost;
        _pauseCost = cost with { Points = Math.Min(cost.Points, _score.Value) };
        _score.Value -= _pauseCost.Points;
        if (_phase != GamePhase.Tutorial) _pauses++;
    }

    void Resume()
    {
        _clock.Resume();
        _request.Paused?.Invoke(null);
        _pauseController.StartCountdown();
    }

    /// <summary>Time can also run out during a pause; the player then returns to the end of the game.</summary>
    void OnTimeUp()
    {
        _pauseController.End();
        if (TimeIsUp is null) End();
        else TimeIsUp();
        // The last move may still be animated, and its points count.
        FinalizeScore(isAnimating: true);
    }

    void TakeFinalScore()
    {
        // An unfinished tutorial starts again in the next game.
        if (_phase == GamePhase.Tutorial) _tutorialCompleted = null;
        _phase = GamePhase.ScoreFinal;
        _clock.Stop();
        _finalScore = ScoreSoFar;
        _request.Ended?.Invoke(_finalScore);
    }

    void Leave(bool hasGivenUp) => Close(Finish(hasGivenUp));

    GameResultData Finish(bool hasGivenUp)
    {
        // An exception in the game's handlers must not lose the score.
        Guard.Run(() => _leaving.Notify(hasGivenUp && _phase < GamePhase.ScoreFinal));
        FinalizeScore();
        _phase = GamePhase.Over;
        _times.WriteTo(Stats, TimeLeft.Value);
        return new(_finalScore, Stats);
    }
}
