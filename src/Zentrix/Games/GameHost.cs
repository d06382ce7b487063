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
public sealed partial class GameHost : AppScreen<GameResultData>
{
    const float ResultMusicVolume = 0.2f;

    readonly Session _session;
    readonly GameRequest _request;
    readonly GameClock _clock;
    readonly Standstill _standstill;
    readonly PlayTimes _times = new();
    readonly ObservableValue<uint> _score = new();
    readonly ReactiveEvent<bool> _leaving = new();
    Action? _learned;
    GamePhase _phase = GamePhase.Playing;
    PauseCost _pauseCost;
    int _pauses;
    uint _finalScore;

    public GameHost(Session session, GameRequest request)
    {
        (_session, _request) = (session, request);
        _learned = IsFirstGame ? request.Learned : null;
        _clock = new(Rules.Seconds);
        _standstill = new(this);
        Bar = new(this);
        Bar.PauseButton.Clicked += Pause;
        var warnings = new TimeWarnings(TimeLeft);
        Stack(Stage, warnings, Bar, Front, warnings.NewsPlace, _standstill).Fill().OnLayer(ScreenLayer.Game).Named(request.Type.Name).Add(this);
        WatchWindow();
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

    /// <summary>Says how many points count already, though they will be added to the score only later.</summary>
    public Func<uint> PointsToCome { get; set; } = () => 0;

    /// <inheritdoc cref="Standstill.IsPaused"/>
    public ReadOnlyObservableValue<bool> IsPaused => _standstill.IsPaused;

    /// <summary>Empty in a game without a time limit.</summary>
    public ReadOnlyObservableValue<TimeSpan?> TimeLeft => _clock.TimeLeft;

    /// <summary>The time is up: the game shows its end, then calls <see cref="End"/>. Without it the game ends at once.</summary>
    public Action? TimeIsUp { get; set; }

    /// <summary>The moment for last words and last points. True: the player gave up.</summary>
    public IReadOnlyReactiveEvent<bool> Leaving => _leaving;

    /// <summary>What counts if the game ends now.</summary>
    uint ScoreSoFar => _score.Value + PointsToCome();

    /// <summary>In the lessons, and while a game plays its end, there is nothing to gain by a pause, so it costs nothing.</summary>
    PauseCost NextPauseCost => _phase == GamePhase.Playing && !_clock.IsUp ? Rules.CostOfPause(_pauses) : default;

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

    /// <summary>The same, but empty when the game couldn't be played; the log says why.</summary>
    public static async Task<GameResultData?> TryPlayAsync(Session session, GameRequest request)
    {
        try
        {
            var result = await session.Keep(PlayAsync(session, request));
            return result.Stats is null ? null : result;
        }
        catch (Exception error)
        {
            Log.Error($"Cannot load game. Exception: {error}");
            return null;
        }
    }

    /// <summary>Another time limit than that of the rules; it counts only before the start.</summary>
    public void SetTimeLimit(float seconds) => _clock.SetLimit(seconds);

    /// <summary>
    /// A first game explains itself: no time counts, and pauses are free, until <see cref="EndLessons"/>. Whoever leaves
    /// earlier begins with the lessons again.
    /// </summary>
    public void BeginLessons() => _phase = GamePhase.Lessons;

    /// <summary>The player knows how to play.</summary>
    public void EndLessons()
    {
        if (_phase == GamePhase.Lessons)
        {
            _phase = GamePhase.Playing;
            Start();
        }
        _learned?.Invoke();
        _learned = null;
    }

    /// <summary>The first move is made: from now on time counts. Points start the game too.</summary>
    public void Start()
    {
        _times.Start();
        if (_phase == GamePhase.Playing) _clock.Start();
    }

    public void AddPoints(uint points)
    {
        _score.Value += points;
        Start();
    }

    /// <summary>Stops the clock while something goes on that must not cost the player time, until what it returns is disposed.</summary>
    public IDisposable HoldClock() => _clock.Hold();

    /// <summary>
    /// The rules have ended the game, and its score counts from now on, whatever becomes of the program. Call it first, and
    /// show the game's end after it.
    /// </summary>
    /// <param name="isSeen">False while the last move is still to be seen: the music plays on until the next call.</param>
    public void Decide(bool isSeen = true)
    {
        if (_phase < GamePhase.Decided) TakeFinalScore();
        if (!isSeen || _phase >= GamePhase.Ending) return;
        _phase = GamePhase.Ending;
        App.Sounds.StopAll();
        // It takes a moment to begin, lies softly below the result, and grows in the menu.
        App.Sounds.Play(Clips.MenuMusic, loop: true, ResultMusicVolume);
        _times.End();
    }

    /// <summary>The game has shown its end, and now comes its score. Whoever has reached the game's goal reads that above it.</summary>
    public async void End(string? victory = null)
    {
        if (_phase == GamePhase.Over) return;
        Decide();
        // Where there are no lessons, a whole game is one.
        EndLessons();
        _phase = GamePhase.Over;
        App.Sounds.PlayOnce(Clips.GameOver);
        Haptics.Play(HapticTypes.Success);
        var title = victory ?? (TimeLeft.Value <= TimeSpan.Zero ? "GameOver.TimeIsUp" : "GameOver.Title");
        var isBest = _finalScore > _request.BestScore;
        var screen = new GameOverScreen(title, _finalScore, Story, isBest, isVictory: victory is not null, _request.IsForAds);
        screen.Node.SetParent(Node);
        await screen.Closed;
        // It keeps the name of the game that was once the only one to begin with.
        Analytics.TutorialStep("core_blocks_end_score");
        Leave(gaveUp: false);
    }

    /// <summary>Escape pauses the game, and leads back to the pause from the countdown after it.</summary>
    public override bool GoBack()
    {
        Pause();
        return true;
    }

    protected override void OnUpdate()
    {
        if (_standstill.Screen is PauseScreen || !App.Lifecycle.HasFocus.Value) _times.Wait();
        // The player sees the zero before the game ends.
        var isTimeUp = _clock.IsUp;
        _clock.Update();
        if (isTimeUp) EndTime();
    }

    /// <summary>Lets the game build itself, and begins it.</summary>
    void Begin()
    {
        // Without a menu in between, the last game's result is still to be heard.
        App.Sounds.StopAll();
        if (_request.Type.Open is not { } open) throw new InvalidOperationException($"There is no game {_request.Type}");
        _standstill.Begin();
        open(this);
        if (Rules.StartsAtOnce) _standstill.End();
        else if (Rules.HasStartScreen) AwaitPlayer(new(_request.Type, () => ScoreSoFar));
        else _standstill.CountIn();
    }

    async void AwaitPlayer(StartScreen screen)
    {
        if (await _standstill.ShowAsync(screen)) Leave(gaveUp: true);
        else if (Rules.CountsInAfterStart) _standstill.CountIn();
        else _standstill.End();
    }

    /// <summary>Until the game goes on again it is the same pause, however often the player comes back to it.</summary>
    async void Pause()
    {
        if (_phase == GamePhase.Over || _standstill.Screen is not null) return;
        if (!IsPaused.Value)
        {
            _times.CountPause();
            PayForPause();
        }
        _clock.Pause(_pauseCost.TakesTime);
        var screen = new PauseScreen(_session, _request.Type, _pauseCost, NextPauseCost, () => ScoreSoFar);
        var pause = _standstill.PauseAsync(screen, _clock.FreePauseSeconds);
        // What the player was holding has been let go by now, and counts.
        if (_clock.UpAt is { } end) _request.Paused?.Invoke(new(ScoreSoFar, App.Clock.UtcNow, end));
        if (await pause) Leave(gaveUp: true);
        else Resume();
    }

    void PayForPause()
    {
        _clock.Update();
        var cost = NextPauseCost;
        _pauseCost = cost with { Points = Math.Min(cost.Points, _score.Value) };
        _score.Value -= _pauseCost.Points;
        if (_phase != GamePhase.Lessons) _pauses++;
    }

    void Resume()
    {
        _clock.Resume();
        _request.Paused?.Invoke(null);
        _standstill.CountIn();
    }

    /// <summary>It may run out in a pause, too, and then the player comes back to the end of the game.</summary>
    void EndTime()
    {
        _standstill.End();
        if (TimeIsUp is null) End();
        else TimeIsUp();
        // The game may still be showing a move, whose points count.
        Decide(isSeen: false);
    }

    void TakeFinalScore()
    {
        // Whoever hasn't heard them to the end begins with them again.
        if (_phase == GamePhase.Lessons) _learned = null;
        _phase = GamePhase.Decided;
        _clock.Stop();
        _finalScore = ScoreSoFar;
        _request.Ended?.Invoke(_finalScore);
    }

    void Leave(bool gaveUp) => Close(Finish(gaveUp));

    GameResultData Finish(bool gaveUp)
    {
        // The player's score must not be lost to an error in the game's last words.
        Guard.Run(() => _leaving.Notify(gaveUp && _phase < GamePhase.Decided));
        Decide();
        _phase = GamePhase.Over;
        _times.WriteTo(Stats, TimeLeft.Value);
        return new(_finalScore, Stats);
    }
}
