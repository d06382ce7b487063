/*
 * Hosts one Vortawing game in a test session and steers it through the real pointer, so input
 * takes the same way as a player's touch. The constructor starts the game and gives its flight to
 * a bot; Start then leaves the opening screen, and Fly or Crash moves time on frame by frame.
 */
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

/// <summary>Runs Vortawing in a <see cref="GameHost"/>, and plays it by touch.</summary>
sealed class VortawingFixture : IDisposable
{
    readonly TestSession _test = new();
    readonly VortawingBot _bot;

    public VortawingFixture(int seed = 1, bool isFirstGame = false)
    {
        _test.Session.Analytics.NameTutorialStep = step =>
        {
            TutorialSteps.Add(step.StepName);
            return null;
        };
        // The factory below fills this variable while PlayAsync runs; it must have done so before
        // PlayAsync returns, since the next statement reads the flight.
        VortawingGame game = null!;
        var type = new GameType("Vortawing", host => game = new(Host = host, seed)) { Rules = GameType.Vortawing.Rules };
        Result = GameHost.PlayAsync(_test.Session, new(type) { IsFirstGame = isFirstGame, TutorialCompleted = () => IsTutorialCompleted = true });
        Flight = game.Flight;
        _bot = new(Flight);
    }

    public Headless Game => _test.Game;

    public GameHost Host { get; private set; } = null!;

    public Flight Flight { get; }

    public Task<GameResultData> Result { get; }

    public bool IsTutorialCompleted { get; private set; }

    public List<string> TutorialSteps { get; } = [];

    public void Start()
    {
        Game.Run(0.5);
        Game.Tap("Play");
    }

    /// <summary>Flies for this long, or until the crash.</summary>
    public void Fly(float seconds)
    {
        for (var end = Flight.Time + seconds; Flight.Time < end && !Flight.IsOver;)
        {
            // With a paused clock the press comes without asking the bot, whose decisions wait for
            // flight time to pass.
            if (App.Clock.IsPaused || _bot.WantsToJump()) App.Pointer.Press(Screen.Size / 2);
            Game.Frame();
            // Releasing after one frame makes the next jump a new press.
            App.Pointer.Release(Screen.Size / 2);
        }
    }

    /// <summary>Waits without jumping until the flyer crashes.</summary>
    public void Crash()
    {
        while (!Flight.IsOver) Game.Frame();
    }

    public void Dispose() => _test.Dispose();
}
