using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The bar above a game: the time left, the score, and the way to a pause.</summary>
public sealed class GameBar : Component
{
    /// <summary>How much of the screen's upper end it takes.</summary>
    public const float Height = 300;

    const int Digits = 6;
    const float DigitWidth = 54;
    const float ZeroAlpha = 0.28f;

    // A label for each digit, the ones first, so that a running score stands still.
    readonly Label[] _digits = [.. Enumerable.Range(0, Digits).Select(_ => Line("0", Styles.Number.Centered() with { Size = 88 }).Size(DigitWidth, 100))];

    internal GameBar(GameHost host)
    {
        Clock = new ClockText(host.TimeLeft).At(Anchor.Left, Room.Side);
        Score = Row([.. _digits.Reverse().Select(digit => digit.Node)]).Named("Digits");
        PauseButton = IconButton("pause").At(Anchor.Right, -Room.Side);
        PauseButton.Clicked += () => Haptics.Play(HapticTypes.LIGHT_IMPACT);
        var center = Column(Term("Game.Score", Styles.Small.Centered()), Score).At(Anchor.Center).Size(Digits * DigitWidth, 150);
        Stack(Clock, center, PauseButton).DockTop(Height).Named("Bar").Add(this);
        Node.Own(host.Score.Subscribe(Show));
    }

    public Node Clock { get; }

    public Node Score { get; }

    public Button PauseButton { get; }

    void Show(uint score)
    {
        foreach (var digit in _digits)
        {
            digit.Text = $"{score % 10}";
            // Zeros in front of the number only keep its place.
            digit.Color = digit.Color.WithAlpha(score > 0 ? 1 : ZeroAlpha);
            score /= 10;
        }
    }
}
