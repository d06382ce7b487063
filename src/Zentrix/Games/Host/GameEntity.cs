using Velkor.Engine.Input;
using Velkor.Engine.Platform;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// Plays one game: loads its scene above the application, keeps its clock, pauses and score, and completes the request
/// with the result. A game that can't be opened yields an empty one.
/// </summary>
public sealed class GameEntity : BaseDisposable
{
    const double MAX_PAUSE_TIME_SECONDS = 3600;

    readonly Ctx _ctx;
    readonly ScreenOrientation _mainOrientation = App.Device.Orientation;
    readonly ReactiveTrigger _gameStartedExternalTrigger = new();
    readonly ReactiveEvent<GameOverExternalReason> _gameOverExternalEvent = new();
    readonly ObservableValue<GameOverExternalReason> _gameOverExternalReason = new();
    readonly ReactiveTrigger _startGameTrigger = new();
    readonly ReactiveTrigger _finishGameTrigger = new();
    readonly ReactiveTrigger _stopTimer = new();
    readonly ReactiveTrigger _onExitGame = new();
    readonly ReactiveEvent<float> _overrideGameDurationEvent = new();
    readonly ObservableValue<TimeSpan?> _gameOverTimeLeft = new();
    readonly ObservableValue<uint> _gameScore = new();
    readonly ReactiveEvent<uint> _addScoreEvent = new();
    readonly ObservableValue<bool> _gamePaused = new();
    readonly ObservableValue<bool> _timerPaused = new();
    readonly ObservableValue<bool> _resumeCountdown = new();
    readonly ReactiveEvent<Action> _showPauseTimerScreen = new();
    readonly ObservableValue<ushort> _freePauseLeft = new();
    readonly ObservableValue<Dictionary<string, object>> _gameStats = new([]);
    readonly ObservableValue<List<Dictionary<string, object>>> _cheaterStats = new([]);
    readonly ObservableValue<bool> _isForceExit = new();
    Task<Scene>? _sceneLoadOperation;

    public readonly record struct Ctx
    {
        public required GameExecutionContext GameExecutionContext { get; init; }
        public required ReactiveTrigger LevelLoadingStarted { get; init; }
        public required ReactiveTrigger LevelLoadingFinished { get; init; }
        public required ReactiveEvent<HapticTypes> CallHaptic { get; init; }
        public required ReactiveEvent<PlaySoundData> PlaySound { get; init; }
        public required ReactiveEvent<StopSoundData> StopSound { get; init; }
        public required ReactiveTrigger StopAllSounds { get; init; }
        public required ObservableValue<bool> SoundsDisabled { get; init; }
        public required ObservableValue<bool> HapticsDisabled { get; init; }
        public required ReadOnlyObservableValue<TutorialStep> TutorialStep { get; init; }
        public required ZentrixAnalyticsService Analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public GameEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(App.Clock.EachFrame(() =>
        {
            if (App.Keyboard.WasPressed(Key.Escape)) _gamePaused.Value = !_gamePaused.Value;
        }));
        Open();
    }

    GameExecutionContext Request => _ctx.GameExecutionContext;

    SoundsContent Sounds => _ctx.UiBuilderCtx.ContentStorage.Sounds;

    protected override void OnDispose()
    {
        Request.TrySetCanceled();
        App.Device.Orientation = _mainOrientation;
        if (_sceneLoadOperation is not null) Unload(_sceneLoadOperation);
    }

    async void Open()
    {
        _ctx.LevelLoadingStarted.Notify();
        try
        {
            _sceneLoadOperation = App.Scenes.LoadBeside(Request.SceneName);
            var scene = await _sceneLoadOperation;
            if (!IsDisposed) SetUp(scene);
        }
        catch (Exception error)
        {
            GiveUp($"Cannot load game. Exception: {error}");
        }
        _ctx.LevelLoadingFinished.Notify();
    }

    void GiveUp(string reason)
    {
        Debug.LogError(reason);
        Request.TrySetResult(default);
        Dispose();
    }

    async void Unload(Task<Scene> load)
    {
        _ctx.LevelLoadingStarted.Notify();
        var scene = await load;
        if (scene.IsLoaded) await App.Scenes.Unload(scene);
        _ctx.LevelLoadingFinished.Notify();
    }

    void SetUp(Scene scene)
    {
        App.Scenes.Activate(scene);
        if (scene.Find<GameEntryPoint>() is not { } game)
        {
            GiveUp("Can't found level entry point on loaded game scene.");
            return;
        }

        // The parts hear of a pause in the order of their creation: the clock, the game, then those who hold time, take
        // points and show the screen.
        BindScreens(game);
        CreateTimers(game);
        StartGame(game);
        CreatePauses(game);
    }

    void BindScreens(GameEntryPoint game)
    {
        if (game.GameStartScreenView is { } startScreen) startScreen.SetCtx(new() { startGameTrigger = _gameStartedExternalTrigger, callHaptic = _ctx.CallHaptic });
        else AddUnsafe(App.Clock.NextFrame(_gameStartedExternalTrigger.Notify));

        game.GameInfoScreenView.SetCtx(new()
        {
            Score = _gameScore,
            CallHaptic = _ctx.CallHaptic,
            GamePaused = _gamePaused,
            GameOverTimeLeft = _gameOverTimeLeft,
        });
        game.GamePauseTimerScreenView?.SetCtx(new()
        {
            SoundsContent = Sounds,
            PlaySound = _ctx.PlaySound,
            showPauseTimerScreen = _showPauseTimerScreen,
            gamePaused = _gamePaused,
        });
        game.GameOverScreenView.SetCtx(new()
        {
            EntryByAds = Request.ScreensContext.gameSubmitButtonWithAds,
            GameFinishedTrigger = _finishGameTrigger,
            GameOverExternalReason = _gameOverExternalReason,
            Score = _gameScore,
            CallHaptic = _ctx.CallHaptic,
            ExitGame = SubmitScore,
        });
    }

    void CreateTimers(GameEntryPoint game)
    {
        if (game.RemainingTimeCountdownPopupScreen is { } countdownScreen)
            AddUnsafe(new GameRemainingTimeCountdownPm(new()
            {
                StartGameTrigger = _startGameTrigger,
                GameOverTimeLeft = _gameOverTimeLeft,
                MessagePopupScreenView = countdownScreen,
            }));
        if (game.RemainingTimeNotificationPopupScreen is { } notificationScreen)
            AddUnsafe(new GameRemainingTimeNotificationPm(new()
            {
                StartGameTrigger = _startGameTrigger,
                GameOverTimeLeft = _gameOverTimeLeft,
                MessagePopupScreenView = notificationScreen,
            }));
        if (game.GameOverTimerView is { } timer)
            AddUnsafe(new StopwatchGameOverTimerPm(new()
            {
                MaxPauseTimer = MAX_PAUSE_TIME_SECONDS,
                DurationInSeconds = timer.DurationInSeconds,
                OverrideGameDurationEvent = _overrideGameDurationEvent,
                StartGameTrigger = _startGameTrigger,
                FinishGameTrigger = _finishGameTrigger,
                GameOverExternalEvent = _gameOverExternalEvent,
                GameOverExternalReason = _gameOverExternalReason,
                StopTimer = _stopTimer,
                GamePause = _gamePaused,
                TimerPause = _timerPaused,
                ResumeCountdown = _resumeCountdown,
                TimeLeft = _gameOverTimeLeft,
                FreePausesLeft = _freePauseLeft,
            }));
    }

    void StartGame(GameEntryPoint game)
    {
        App.Device.Orientation = game.TargetOrientation;
        game.SetCtx(new()
        {
            tutorialActive = new ObservableValue<bool>(Request.TutorialActive),
            remoteConfigJson = Request.Balance,
            gameStartedExternalTrigger = _gameStartedExternalTrigger,
            gameOverExternalEvent = _gameOverExternalEvent,
            startGameTrigger = _startGameTrigger,
            finishGameTrigger = _finishGameTrigger,
            gameStats = _gameStats,
            cheaterStats = _cheaterStats,
            isForceExit = _isForceExit,
            gameOverTimeLeft = _gameOverTimeLeft,
            timerAddTime = new(),
            stopTimer = _stopTimer,
            gamePaused = _gamePaused,
            timerPaused = _timerPaused,
            onExitGame = _onExitGame,
            gameScore = _gameScore,
            addScoreEvent = _addScoreEvent,
            callHaptic = _ctx.CallHaptic,
            playSound = _ctx.PlaySound,
            stopSound = _ctx.StopSound,
            overrideGameDurationEvent = _overrideGameDurationEvent,
            analytics = _ctx.Analytics,
        });
        _finishGameTrigger.Subscribe(() =>
        {
            _ctx.StopAllSounds.Notify();
            _ctx.PlaySound.PlayOnce(Sounds.OnGameOverSound);
            _ctx.CallHaptic.Notify(HapticTypes.SUCCESS);
        });
    }

    void CreatePauses(GameEntryPoint game)
    {
        var settings = game.PauseScorePenaltySettings;
        _freePauseLeft.Value = settings.freePauseCount;
        AddUnsafe(new GamePm(new()
        {
            gameStarted = _startGameTrigger,
            gameFinished = _finishGameTrigger,
            hasTimerScreen = game.GamePauseTimerScreenView is not null,
            showTimerScreen = _showPauseTimerScreen,
            pauseState = _gamePaused,
            resumeCountdown = _resumeCountdown,
        }));
        AddUnsafe(new ScoringPm(new()
        {
            freePausesLeft = _freePauseLeft,
            scorePenalty = settings.scorePenalty,
            gamePause = _gamePaused,
            gameFinished = _finishGameTrigger,
            score = _gameScore,
            addScoreEvent = _addScoreEvent,
        }));
        AddUnsafe(new GamePauseScreenEntity(new()
        {
            ActiveGameType = Request.GameType,
            ViewPrefab = _ctx.UiBuilderCtx.ContentStorage.UIViews.GamePauseScreenView,
            FreePausesLeft = _freePauseLeft,
            MaxFreePauses = settings.freePauseCount,
            CallHaptic = _ctx.CallHaptic,
            SoundsDisabled = _ctx.SoundsDisabled,
            HapticsDisabled = _ctx.HapticsDisabled,
            GamePaused = _gamePaused,
            ExitGame = () => ExitGame(isForceExit: true),
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
    }

    void SubmitScore()
    {
        if (_ctx.TutorialStep.Value == TutorialStep.TUTORIAL_GAME) _ctx.Analytics.TutorialStep("core_blocks_end_score");
        ExitGame(isForceExit: false);
    }

    void ExitGame(bool isForceExit)
    {
        if (IsDisposed) return;
        using var block = _ctx.NavigationCtx.BlockInput();
        try
        {
            _isForceExit.Value = isForceExit;
            // The player's score must not be lost to an error in the game's last words.
            DelegateExtensions.TryInvoke(_onExitGame.Notify);
            _ctx.StopAllSounds.Notify();
            _stopTimer.Notify();
            Request.TrySetResult(new(_gameScore.Value, _gameStats.Value, _cheaterStats.Value));
        }
        finally
        {
            Dispose();
        }
    }
}
