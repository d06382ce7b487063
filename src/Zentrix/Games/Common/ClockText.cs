using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Games.Common;

/// <summary>The time left in minutes and seconds; hidden in a game without a time limit.</summary>
public sealed class ClockText : Component
{
    const int HurrySeconds = 10;

    readonly Label _text = Line("", Styles.Number.Centered()).Width(170);

    public ClockText(ReadOnlyObservableValue<TimeSpan?> timeLeft)
    {
        Row(Icon("clock", 48, Palette.Soft), _text).Gap(Room.Tiny).Pad((Room.Medium, 0)).FitWidth().Height(104)
            .On(Surfaces.Well with { Radius = Corners.Full }).Named("Clock").Add(this);
        Node.Active = timeLeft.Value is not null;
        Node.Own(timeLeft.Subscribe(Show));
    }

    void Show(TimeSpan? timeLeft)
    {
        if (timeLeft is not { } time) return;
        _text.Text = $"{time.Minutes:00}:{time.Seconds:00}";
        _text.Color = time.TotalSeconds < HurrySeconds ? Palette.CoralLight : Palette.White;
    }
}
