using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.World;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The end of a game: the score, which runs up from zero, and the way out with it.</summary>
sealed class GameOverScreen : AppScreen
{
    const float CountingSeconds = 0.8f;

    readonly Label _scoreText = Line("", Styles.Display.In(Palette.GoldLight).Centered() with { Size = 180 });
    readonly uint _score;

    public GameOverScreen(string title, uint score, IReadOnlyList<(string Term, string Value)> story, bool isForAds)
    {
        _score = score;
        var submit = MainButton("GameOver.Submit", isForAds ? "ad" : "trophy");
        submit.Clicked += Submit;
        var rays = new Node("Rays").Add(SunRays.Golden(degreesPerSecond: -8)).Size(1400, 1400).At(Anchor.Center, 0, 60).Tint(Color.White.WithAlpha(0.4f));
        // Nobody wants to be cheered for nothing.
        var confetti = score == 0 ? null : new Node("Confetti").At(Anchor.Center, 0, 480)
            .With(new Particles { AutoPlay = true, Style = ParticleStyles.Confetti(140, Palette.GoldLight, Palette.Teal, Palette.Coral, Palette.Violet, Palette.White) });
        var content = Column(
            Term(title, Styles.Title.Centered()), Space(Spacing.Large),
            Term("GameOver.YourScore", Styles.Strong.Centered()), _scoreText,
            Space(Spacing.Medium), story.Count == 0 ? null : Row([.. story.Select(Describe)]).Gap(Spacing.Medium), Space(Spacing.Huge), submit)
            .FitHeight().Size(Screen.Size.X - 4 * Spacing.Side, 0).At(Anchor.Center).With(new PopIn());
        Stack(rays, confetti, content).Fill().On(Palette.Dim).Covers().Named("GameOver").Add(this);
    }

    protected override void OnEnabled() =>
        App.Tweens.To(_scoreText, _ => 0, (label, share) => label.Text = $"{(uint)(_score * (double)share):N0}", 1, CountingSeconds).From(0);

    static Node Describe((string Term, string Value) fact) =>
        Column(Line(fact.Value, Styles.Title.Centered()), Term(fact.Term, Styles.Small.Centered())).Pad(Spacing.Medium).On(Surfaces.Row).Grow();

    void Submit()
    {
        Haptics.Play(HapticTypes.LightImpact);
        Close();
    }
}
