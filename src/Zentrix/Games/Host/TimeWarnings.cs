using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Tells the player when a minute is left, and when half of it is, and counts the last seconds.</summary>
sealed class TimeWarnings : Component
{
    // Later than this many seconds the news would no longer be true.
    const int Latest = 5;

    const int CountedSeconds = 10;

    /// <summary>Below the score, and above all that games show of themselves.</summary>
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
            // Nothing is told while the game stands still: it would be old when the game goes on.
            if (!App.Clock.IsHeld) Tell(second);
            _second = second;
        }));
    }

    /// <summary>Above what the game itself has to say, but within the bar, where it hides nothing; the last seconds lie below it.</summary>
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
        // Only as it begins: whoever comes back in the middle of one hears the next, on the beat.
        if (seconds < _second && seconds <= CountedSeconds) ShowSecond(seconds);
    }

    void ShowNews(string text) => Pop(NewsPlace, 1.5f,
        Row(Icon("clock", 48, Palette.OnGold), Line(text, Styles.Strong.In(Palette.OnGold))).Gap(Spacing.Small).Pad((Spacing.Large, 0)).FitWidth().Height(72)
            .On(Surfaces.Gold.Rounded).At(Anchor.Top, 0, -NewsTop));

    /// <summary>Large, but pale enough to play on. The zero has a second too, and the bell comes after it.</summary>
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
