using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games;

namespace Zentrix.Tests.Games.Host;

/// <summary>An empty game in a <see cref="GameHost"/>, controlled by the test. It records the host's callbacks.</summary>
sealed class HostedGame : IDisposable
{
    public HostedGame(GameRules rules, Action<GameHost>? open = null, bool isForAds = false, uint? bestScore = null)
    {
        Result = GameHost.PlayAsync(Test.Session, new(new GameType("Blocks", Open) { Rules = rules, Help = GameType.Blocks.Help })
        {
            IsForAds = isForAds,
            BestScore = bestScore,
            Paused = score => PausedScore = score,
            Ended = score => FinalScore = score,
            SubmitScore = result =>
            {
                SubmittedScores.Add(result.Score);
                return Task.Delay(Timeout.Infinite);
            },
        });

        void Open(GameHost host)
        {
            Host = host;
            open?.Invoke(host);
        }
    }

    public TestSession Test { get; } = new();

    public Task<GameResultData> Result { get; }

    public GameHost Host { get; private set; } = null!;

    /// <summary>Set as soon as the score is final.</summary>
    public uint? FinalScore { get; private set; }

    /// <summary>Scores submitted when the player closed the program; the server never responds.</summary>
    public List<uint> SubmittedScores { get; } = [];

    /// <summary>The score that counts if the player never returns from the pause.</summary>
    public PausedScore? PausedScore { get; private set; }

    public double SecondsLeft => Host.TimeLeft.Value!.Value.TotalSeconds;

    /// <summary>True when the game has been removed completely, and the clock runs again.</summary>
    public static bool IsRemoved => App.Scenes.Root.Find<GameHost>() is null && !App.Clock.IsPaused;

    public bool Shows(string text) => App.Scenes.Root.FindAll<Label>().Any(label => label.Node.ActiveInHierarchy && label.Text == text);

    public void Run(double seconds = 0.1) => Test.Game.Run(seconds);

    /// <summary>Waits until the game continues.</summary>
    public void WaitUntilUnpaused()
    {
        while (App.Clock.IsPaused) Run(1 / 60.0);
    }

    /// <summary>Advances the time within a single frame.</summary>
    public void Skip(double seconds)
    {
        Test.Game.Time.Advance(seconds - 1 / 60.0);
        Test.Game.Frame();
    }

    public void PressEscape()
    {
        App.Keyboard.Press(Key.Escape);
        Test.Game.Frame();
        App.Keyboard.Release(Key.Escape);
        Test.Game.Frame();
    }

    public void Dispose() => Test.Dispose();
}
