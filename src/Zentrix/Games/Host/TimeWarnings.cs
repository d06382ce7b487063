using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Tells the player when a minute is left and when 30 seconds are left, and counts down the last ten.</summary>
sealed class TimeWarnings : Component
{
    // Warnings that are delayed by more than this are skipped.
    const int MaxDelaySeconds = 5;

    const int CountdownSeconds = 10;

    /// <summary>Below the score, and above the game's own messages.</summary>
    const float WarningTop = 220;

    static readonly (int Seconds, string Term, int Amount)[] Warnings =
        [(60, "Game.Timer.OneMinuteLeft", 1), (30, "Game.Timer.ThirtySecondsLeft", 30)];

    int _lastWarning = int.MaxValue;
    int _second = int.MaxValue;

    public TimeWarnings(IReadOnlyObservableValue<TimeSpan?> timeLeft)
    {
        Stack().Fill().Named("TimeWarnings").Add(this);
        Node.Own(timeLeft.SubscribeToChanges(time =>
        {
            if (time is not { Ticks: > 0 } remaining) return;
            var second = (int)remaining.TotalSeconds;
            // There are no warnings while the game is stopped, since they would be outdated when it resumes.
            if (!App.Clock.IsPaused) Warn(second);
            _second = second;
        }));
    }

    /// <summary>
    /// The root of the written warnings, in front of the game's own messages. The countdown of the last seconds is drawn behind the bar.
    /// </summary>
    public Node TextRoot { get; } = Stack().Fill().Named("TimeWarningTexts");

    void Warn(int seconds)
    {
        foreach (var (warningSeconds, term, amount) in Warnings)
        {
            if (warningSeconds >= _lastWarning || seconds > warningSeconds || seconds < warningSeconds - MaxDelaySeconds) continue;
            _lastWarning = warningSeconds;
            App.Sounds.PlayOnce(Clips.TimeWarning);
            ShowWarning(Translate(term, amount));
        }
        // Only when a second begins: after a pause in the middle of one, the countdown continues with the next.
        if (seconds < _second && seconds <= CountdownSeconds) ShowSecond(seconds);
    }

    void ShowWarning(string text) => Pop(TextRoot, 1.5f,
        Row(Icon("clock", 48, Palette.OnGold), Line(text, Styles.Strong.In(Palette.OnGold))).Gap(Spacing.Small).Pad((Spacing.Large, 0)).FitWidth().Height(72)
            .On(Surfaces.Gold.Rounded).At(Anchor.Top, 0, -WarningTop));

    /// <summary>The number is large, but so translucent that the player can play on. Zero is shown for a second, too.</summary>
    void ShowSecond(int second)
    {
        App.Sounds.PlayOnce(second < Clips.Countdown.Count ? Clips.Countdown[^(second + 1)] : Clips.TimeWarning);
        Pop(Node, 0.4f, Line($"{second}", Styles.Display.In(Palette.White.WithAlpha(0.45f)).Centered() with { Size = 440 }).Size(800, 520).At(Anchor.Center));
    }

    static void Pop(Node parent, float seconds, Node message)
    {
        message.SetParent(parent);
        message.Sequence()
            .Append(message.ScaleTo(1, Pace.Normal).From(0).Ease(Ease.OutBack))
            .Interval(seconds)
            .Append(message.ScaleTo(0, Pace.Quick).Ease(Ease.InQuad))
            .OnComplete(message.Destroy);
    }
}
