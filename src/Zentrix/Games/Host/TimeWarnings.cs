using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Tells the player when a minute is left, and when half of it is, and counts the last seconds.</summary>
sealed class TimeWarnings : Component
{
    // Warnings that would be more than this many seconds late are skipped.
    const int Latest = 5;

    const int CountedSeconds = 10;

    /// <summary>Below the score, and above the game's own messages.</summary>
    const float NewsTop = 220;

    static readonly (int Moment, string Term, int Amount)[] News =
        [(60, "Game.Timer.OneMinuteLeft", 1), (30, "Game.Timer.ThirtySecondsLeft", 30)];

    int _lastMoment = int.MaxValue;
    int _second = int.MaxValue;

    public TimeWarnings(ReadOnlyObservableValue<TimeSpan?> timeLeft)
    {
        Stack().Fill().Named("TimeWarnings").Add(this);
        Node.Own(timeLeft.SubscribeToChanges(time =>
        {
            if (time is not { Ticks: > 0 } left) return;
            var second = (int)left.TotalSeconds;
            // No warnings while the game is stopped: they would be outdated when it resumes.
            if (!App.Clock.IsPaused) Tell(second);
            _second = second;
        }));
    }

    /// <summary>
    /// The root of the warnings: in front of the game's own messages, but within the bar, where they hide nothing. The last seconds are
    /// drawn behind the bar.
    /// </summary>
    public Node NewsPlace { get; } = Stack().Fill().Named("News");

    void Tell(int seconds)
    {
        foreach (var (moment, term, amount) in News)
        {
            if (moment >= _lastMoment || seconds > moment || seconds < moment - Latest) continue;
            _lastMoment = moment;
            App.Sounds.PlayOnce(Clips.TimeWarning);
            ShowNews(Translate(term, amount));
        }
        // Only when a second begins: after a pause in the middle of one, the next one is shown.
        if (seconds < _second && seconds <= CountedSeconds) ShowSecond(seconds);
    }

    void ShowNews(string text) => Pop(NewsPlace, 1.5f,
        Row(Icon("clock", 48, Palette.OnGold), Line(text, Styles.Strong.In(Palette.OnGold))).Gap(Spacing.Small).Pad((Spacing.Large, 0)).FitWidth().Height(72)
            .On(Surfaces.Gold.Rounded).At(Anchor.Top, 0, -NewsTop));

    /// <summary>Large, but translucent enough to play on. Zero is shown for a second too, before the final bell.</summary>
    void ShowSecond(int second)
    {
        App.Sounds.PlayOnce(second < Clips.Countdown.Count ? Clips.Countdown[^(second + 1)] : Clips.TimeWarning);
        Pop(Node, 0.4f, Line($"{second}", Styles.Display.In(Palette.White.WithAlpha(0.45f)).Centered() with { Size = 440 }).Size(800, 520).At(Anchor.Center));
    }

    static void Pop(Node place, float seconds, Node message)
    {
        message.SetParent(place);
        message.Sequence()
            .Append(message.ScaleTo(1, Pace.Normal).From(0).Ease(Ease.OutBack))
            .Interval(seconds)
            .Append(message.ScaleTo(0, Pace.Quick).Ease(Ease.InQuad))
            .OnComplete(message.Destroy);
    }
}
