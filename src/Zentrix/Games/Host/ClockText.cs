namespace Velkor.Zentrix.Games.Host;

/// <summary>The time left in minutes and seconds; hidden in a game without a time limit.</summary>
public sealed class ClockText : Component
{
    const int WarningSeconds = 10;

    readonly Label _text = Line("", Styles.Number.Centered()).Width(170);
    int _seconds = -1;

    public ClockText(IReadOnlyObservableValue<TimeSpan?> timeLeft)
    {
        Row(Icon("clock", 48, Palette.Soft), _text).Gap(Spacing.Tiny).Pad((Spacing.Medium, 0)).FitWidth().Height(104)
            .On(Surfaces.Well.Rounded).Named("Clock").Add(this);
        Node.Active = timeLeft.Value is not null;
        Node.Own(timeLeft.Subscribe(time => Show((int)(time?.TotalSeconds ?? 0))));
    }

    void Show(int seconds)
    {
        if (seconds == _seconds) return;
        _seconds = seconds;
        _text.Text = $"{seconds / 60:00}:{seconds % 60:00}";
        _text.Color = seconds < WarningSeconds ? Palette.CoralLight : Palette.White;
    }
}
