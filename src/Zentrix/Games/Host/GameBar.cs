using Velkor.Engine.Layout;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The bar at the top of a game, with the time left, the score and the pause button.</summary>
public sealed class GameBar : Component
{
    public const float Height = 300;

    /// <summary>Leaves room for the clock; a longer score is shrunk to fit.</summary>
    const float ScoreWidth = 340;

    readonly Label _score = Line("0", Styles.Number.Centered() with { Size = 88 }).Height(100);

    internal GameBar(GameHost host)
    {
        Clock = new ClockText(host.TimeLeft).At(Anchor.Left, Spacing.Side);
        PauseButton = IconButton("pause").At(Anchor.Right, -Spacing.Side);
        PauseButton.Clicked += () => Haptics.Play(HapticType.LightImpact);
        var center = Column(Term("Game.Score", Styles.Small.Centered()), _score).At(Anchor.Center).Size(ScoreWidth, 150);
        Stack(Clock, center, PauseButton).DockTop(Height).Named("Bar").Add(this);
        Node.Own(host.Score.Subscribe(score => _score.Text = $"{score:N0}"));
    }

    public Node Clock { get; }

    public Node Score => _score.Node;

    public Button PauseButton { get; }
}
