using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Logging;
using Velkor.Engine.Nodes;
using Velkor.Engine.Platform;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Rx;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Games.Host;

/// <summary>The host with a scene to play, and what the application around it would see.</summary>
sealed class HostedGame : IDisposable
{
    const string SceneName = "FakeGame";

    readonly ReactiveTrigger _levelLoadingStarted = new();
    readonly ReactiveTrigger _levelLoadingFinished = new();

    public HostedGame(Action<Scene> build, string sceneName = SceneName, bool isForAds = false)
    {
        Log.Written += Listen;
        _levelLoadingStarted.Subscribe(() => LoadingScreens++);
        _levelLoadingFinished.Subscribe(() => LoadingScreens--);
        App.Scenes.Register(SceneName, build);
        Request = new(GameType.Blocks, sceneName, tutorialActive: false, balance: null, new(isForAds));
        Page.Session.Analytics.NameTutorialStep = step =>
        {
            TutorialSteps.Add(step.stepName);
            return null;
        };
        Host = new(new()
        {
            GameExecutionContext = Request,
            LevelLoadingStarted = _levelLoadingStarted,
            LevelLoadingFinished = _levelLoadingFinished,
            CallHaptic = new(),
            PlaySound = new(),
            StopSound = new(),
            StopAllSounds = new(),
            SoundsDisabled = new(),
            HapticsDisabled = new(),
            TutorialStep = new ObservableValue<TutorialStep>(),
            Analytics = Page.Session.Analytics,
            UiBuilderCtx = Page.UiBuilderCtx,
            NavigationCtx = new()
            {
                BlockInput = Page.Shell.BlockInput,
                ShowInternalErrorScreenEvent = new(),
            },
        });
    }

    public TestSession Page { get; } = new();

    public GameExecutionContext Request { get; }

    public GameEntity Host { get; }

    public int LoadingScreens { get; private set; }

    public List<string> TutorialSteps { get; } = [];

    public List<string> Errors { get; } = [];

    /// <summary>What the host gave the game.</summary>
    public GameEntryPoint.Ctx Game => App.Scenes.Top.Find<FakeGame>()!.Given;

    public ObservableValue<bool> Paused => (ObservableValue<bool>)Game.gamePaused;

    /// <summary>The application is as if there had never been a game.</summary>
    public bool HasLeftNothing =>
        Host.IsDisposed && LoadingScreens == 0 && App.Scenes.Loaded.Count == 1 && !App.Clock.IsHeld
        && App.Device.Orientation == ScreenOrientation.Portrait && !Page.InputBlock.Active;

    public bool Shows(string text) => App.Scenes.Top.FindAll<Label>().Any(label => label.Node.ActiveInHierarchy && label.Text == text);

    public void Run(double seconds = 0.1) => Page.Game.Run(seconds);

    /// <summary>Lets so much time pass within one frame.</summary>
    public void Skip(double seconds)
    {
        Page.Game.Time.Advance(seconds - 1 / 60.0);
        Page.Game.Frame();
    }

    public void Press(Key key)
    {
        App.Keyboard.Press(key);
        Run();
        App.Keyboard.Release(key);
    }

    public void Dispose()
    {
        Host.Dispose();
        Page.Dispose();
        Log.Written -= Listen;
    }

    void Listen(string message, string stack, LogLevel level)
    {
        if (level >= LogLevel.Error) Errors.Add(message);
    }
}
