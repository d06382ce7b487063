using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games;

/// <summary>
/// All that lies around a game: clock, pauses, score and result. A game builds itself on the <see cref="Stage"/>, tells its
/// points, and says when it is over; it goes with the host.
/// </summary>
public sealed class GameHost : AppScreen<GameResultData>
{
    readonly Session _session;
    readonly GameRequest _request;
    readonly GameClock _clock;
    readonly ResumeCountdown _countdown;
    readonly PlayTimes _times = new();
    readonly ObservableValue<uint> _score = new();
    readonly ObservableValue<bool> _isPaused = new();
    readonly ReactiveEvent<bool> _leaving = new();
    bool _hasLearned;
    bool _isTimeUp;
    bool _isStopped;
    bool _isOver;
    bool _isDecided;
    uint _finalScore;
    int _pauses;
    PauseCost _pauseCost;
    bool _wasPauseEnded;
    PauseScreen? _pauseScreen;
    IDisposable? _hold;
    IDisposable? _lessons;
    IDisposable? _pauseWhenHidden;

    public GameHost(Session session, GameRequest request)
    {
        (_session, _request) = (session, request);
        _clock = new(Rules.Seconds);
        _countdown = new(this);
        Bar = new(this);
        Bar.PauseButton.Clicked += Pause;
        var remainingTime = new RemainingTime(TimeLeft);
        Stack(Stage, remainingTime, Bar, Front, remainingTime.NewsPlace, _countdown).Fill().OnLayer(ScreenLayer.Game).Named(request.Type.Name).Add(this);
    }

    /// <summary>Where the game is; it fills the screen.</summary>
    public Node Stage { get; } = Stack().Fill().Named("Stage");

    /// <summary>For what the game shows above its <see cref="Bar"/>.</summary>
    public Node Front { get; } = Stack().Fill().Named("Front");

    public GameBar Bar { get; }

    public GameRules Rules => _request.Type.Rules;

    /// <inheritdoc cref="GameRequest.IsFirstGame"/>
    public bool IsFirstGame => _request.IsFirstGame;

    /// <inheritdoc cref="GameRequest.Settings"/>
    public JRaw? Settings => _request.Settings;

    /// <summary>What the game tells about itself with its result.</summary>
    public Dictionary<string, object> Stats { get; } = [];

    /// <summary>What the player reads about the game at its end: terms and their values, the best first.</summary>
    public List<(string Term, string Value)> Story { get; } = [];

    public AnalyticsEvents Analytics => _session.Analytics;

    public ReadOnlyObservableValue<uint> Score => _score;

    /// <summary>From the moment when the player stops the game until it really goes on.</summary>
    public ReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>Empty in a game without a time limit.</summary>
    public ReadOnlyObservableValue<TimeSpan?> TimeLeft => _clock.TimeLeft;

    /// <summary>The time is up: the game calls <see cref="Decide"/>, shows its end, then calls <see cref="End"/>. Without it the game ends at once.</summary>
    public Action? TimeIsUp { get; set; }

    /// <summary>The moment for last words and last points. True: the player gave up.</summary>
    public IReadOnlyReactiveEvent<bool> Leaving => _leaving;

    /// <summary>In the lessons, and while a game plays its end, there is nothing to gain by a pause, so it costs nothing.</summary>
    PauseCost NextPauseCost => _isStopped || _isDecided || _lessons is not null ? default : Rules.CostOfPause(_pauses);

    /// <summary>Opens a game and ends with its result. Whatever goes wrong while it opens reaches the caller.</summary>
    public static async Task<GameResultData> PlayAsync(Session session, GameRequest request)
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

    /// <summary>Another time limit than that of the rules; it counts only before the start.</summary>
    public void SetTimeLimit(float seconds) => _clock.SetLimit(seconds);

    /// <summary>The first move is made: from now on time counts. Points start the game too.</summary>
    public void Start()
    {
        if (_pauseWhenHidden is not null || _isOver) return;
        _clock.Start();
        _times.Start();
        _pauseWhenHidden = App.Lifecycle.IsPaused.SubscribeToChanges(isHidden =>
        {
            if (isHidden && Rules.PausesWhenHidden) Pause();
        });
    }

    /// <summary>
    /// A first game explains itself: no time counts, and pauses are free, until <see cref="EndLessons"/>. Whoever leaves
    /// earlier begins with the lessons again.
    /// </summary>
    public void BeginLessons() => _lessons = _clock.Hold();

    /// <summary>The player knows how to play.</summary>
    public void EndLessons()
    {
        _lessons?.Dispose();
        _lessons = null;
        if (_hasLearned || !IsFirstGame) return;
        _hasLearned = true;
        _request.Learned?.Invoke();
    }

    public void AddPoints(uint points)
    {
        _score.Value += points;
        Start();
    }

    /// <summary>Stops the clock while something goes on that must not cost the player time, until what it returns is disposed.</summary>
    public IDisposable HoldClock() => _clock.Hold();

    /// <summary>
    /// The rules have ended the game, and this is its final score: it counts from now on, whatever becomes of the program.
    /// Call it first, and show the game's end after it.
    /// </summary>
    /// <param name="pointsToCome">Earned already, but added to the score only when they land there.</param>
    /// <param name="isSeen">False while the last move is still to be seen: the music plays on until the next call.</param>
    public void Decide(uint pointsToCome = 0, bool isSeen = true)
    {
        if (isSeen) Stop();
        if (_isDecided) return;
        _isDecided = true;
        _finalScore = _score.Value + pointsToCome;
        _request.Ended?.Invoke(_finalScore);
    }

    /// <summary>The game has shown its end. Now comes its score, below a title that may say more than that.</summary>
    public async void End(string? title = null)
    {
        if (_isOver) return;
        _isOver = true;
        // Where there are none, a whole game is the lesson.
        if (_lessons is null) EndLessons();
        Decide();
        _pauseWhenHidden?.Dispose();
        App.Sounds.PlayOnce(Clips.GameOver);
        Haptics.Play(HapticTypes.Success);
        var screen = new GameOverScreen(title ?? (_isTimeUp ? "GameOver.TimeIsUp" : "GameOver.Title"), _finalScore, Story, _request.IsForAds);
        screen.Node.SetParent(Node);
        await screen.Closed;
        if (_session.Player.TutorialStep.Value == TutorialStep.TutorialGame) Analytics.TutorialStep("core_blocks_end_score");
        Leave(gaveUp: false);
    }

    /// <summary>Escape pauses the game, and leads back to the pause from the countdown after it.</summary>
    public override bool GoBack()
    {
        Pause();
        return true;
    }

    /// <summary>Lets the game build itself, and begins it.</summary>
    void Begin()
    {
        if (_request.Type.Open is not { } open) throw new InvalidOperationException($"There is no game {_request.Type}");
        _hold = App.Clock.Hold();
        open(this);
        if (Rules.StartsAtOnce) GoOn();
        else if (Rules.HasStartScreen) AwaitPlayer(new(_request.Type));
        else _countdown.Run(GoOn);
    }

    protected override void OnUpdate()
    {
        if (_pauseScreen is not null || !App.Lifecycle.HasFocus.Value) _times.Wait();
        // The player sees the zero before the game ends.
        var isTimeUp = TimeLeft.Value <= TimeSpan.Zero;
        _clock.Update();
        if (!isTimeUp || !_clock.IsStarted || App.Clock.IsHeld) return;
        _isTimeUp = true;
        Stop();
        if (TimeIsUp is null) End();
        else TimeIsUp();
    }

    protected override void OnDestroyed()
    {
        _pauseWhenHidden?.Dispose();
        _hold?.Dispose();
    }

    async void AwaitPlayer(StartScreen screen)
    {
        screen.Node.SetParent(Node);
        if (await screen.Answer) Leave(gaveUp: true);
        else if (Rules.CountsInAfterStart) _countdown.Run(GoOn);
        else GoOn();
    }

    /// <summary>Until the game goes on again it is the same pause, however often the player comes back to it.</summary>
    async void Pause()
    {
        if (_isOver || _pauseScreen is not null) return;
        _countdown.Stop();
        _hold ??= App.Clock.Hold();
        if (!_isPaused.Value) TakePause();
        _clock.Pause(_pauseCost.TakesTime);
        _pauseScreen = new PauseScreen(_session, _request.Type, _pauseCost, NextPauseCost);
        _pauseScreen.Node.SetParent(Node);
        if (!_wasPauseEnded) _pauseScreen.Node.Own(App.Clock.Unscaled.After(_clock.FreePauseSeconds, EndPause));
        var hasGivenUp = await _pauseScreen.Answer;
        _pauseScreen = null;
        if (hasGivenUp) Leave(gaveUp: true);
        else Resume();
    }

    void TakePause()
    {
        _pauseCost = NextPauseCost;
        if (_lessons is null) _pauses++;
        _pauseCost = _pauseCost with { Points = Math.Min(_pauseCost.Points, _score.Value) };
        _score.Value -= _pauseCost.Points;
        _isPaused.Value = true;
    }

    /// <summary>Nobody may stop a game for ever, so once the host lets it go on by itself.</summary>
    void EndPause()
    {
        _wasPauseEnded = true;
        _pauseScreen?.Close();
    }

    void Resume()
    {
        _clock.Resume();
        _countdown.Run(GoOn);
    }

    void GoOn()
    {
        _hold?.Dispose();
        _hold = null;
        _isPaused.Value = false;
    }

    /// <summary>No time counts any more, and the music leaves the game's end to be heard.</summary>
    void Stop()
    {
        if (_isStopped) return;
        _isStopped = true;
        App.Sounds.StopAll();
        _clock.Stop();
        _times.End();
    }

    void Leave(bool gaveUp)
    {
        // The player's score must not be lost to an error in the game's last words.
        Guard.Run(() => _leaving.Notify(gaveUp && !_isDecided));
        Decide();
        _times.WriteTo(Stats, TimeLeft.Value, _pauses);
        Close(new GameResultData(_finalScore, Stats));
    }
}
