/*
 * Shows the result of a game on a card: title, score, a row of facts and one submit button. The
 * constructor builds the node tree and leaves the button disabled. OnEnabled then runs the score
 * up from zero, and the end of that tween is what enables the button. A press gives a haptic and
 * closes the screen.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.World;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts the score up from zero, and has the button to submit it.</summary>
sealed class GameOverScreen : AppScreen
{
    const float CountingSeconds = 1;

    readonly Label _scoreText = Line("", Styles.Display.In(Palette.GoldLight).Centered() with { Size = 180 });
    readonly Button _submit;
    readonly uint _score;

    /// <param name="isBest">True for a new best score, which is celebrated like a victory.</param>
    public GameOverScreen(string title, uint score, IReadOnlyList<(string Term, string Value)> summary, bool isBest, bool isVictory, bool isForAds)
    {
        _score = score;
        _submit = MainButton("GameOver.Submit", isForAds ? "ad" : "trophy");
        _submit.Clicked += Submit;
        // Ignores taps and swipes that are still meant for the game.
        _submit.Interactable = false;
        // With no facts to show, null takes the place of the row, just as it does for the
        // celebration of an ordinary result.
        var card = Card(
            Term(title, Styles.Title.Centered()),
            Column(Term(isBest ? "GameOver.BestScore" : "GameOver.YourScore", isBest ? Styles.Heading.Centered() : Styles.Strong.Centered()), _scoreText),
            summary.Count == 0 ? null : Row([.. summary.Select(Describe)]).Gap(Spacing.Medium), _submit)
            .FitHeight().Size(Screen.Size.X - 2 * Spacing.Side, 0).At(Anchor.Center).With(new PopIn());
        // Either condition is enough, so a lost game with a new best score is celebrated too.
        Stack(isBest || isVictory ? Celebration() : null, card).Fill().On(Palette.Dim).Covers().Named("GameOver").Add(this);
    }

    /// <summary>
    /// The tween runs a share from 0 to 1, and the text is computed from it: a score of 500 reads
    /// 250 at share 0.5. Multiplying as double keeps large scores exact at share 1, where a float
    /// would round those above about 16.7 million. Unscaled makes the count independent of the game
    /// clock's scale.
    /// </summary>
    protected override void OnEnabled() =>
        App.Tweens.To(_scoreText, _ => 0, (label, share) => label.Text = $"{(uint)(_score * (double)share):N0}", 1, CountingSeconds).From(0)
            .Unscaled().OnComplete(() => _submit.Interactable = true);

    static Node Celebration()
    {
        var rays = new Node("Rays").Add(SunRays.Golden(degreesPerSecond: -8)).Size(1400, 1400).At(Anchor.Center, 0, 280).Tint(Color.White.WithAlpha(0.6f)).With(new FadeIn());
        var confetti = new Node("Confetti").At(Anchor.Center, 0, 480)
            .With(new Particles { AutoPlay = true, Style = ParticleStyles.Confetti(140, Palette.GoldLight, Palette.Teal, Palette.Coral, Palette.Violet, Palette.White) });
        return Stack(rays, confetti).Fill();
    }

    static Node Describe((string Term, string Value) fact) =>
        Column(Line(fact.Value, Styles.Title.Centered()), Term(fact.Term, Styles.Small.Centered())).Pad(Spacing.Medium).On(Surfaces.Well).Grow();

    void Submit()
    {
        Haptics.Play(HapticType.LightImpact);
        Close();
    }
}
