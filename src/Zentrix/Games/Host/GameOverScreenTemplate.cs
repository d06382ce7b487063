/*
 * Builds the node tree of the game over screen and hands its changing parts to a
 * GameOverScreenView. Both titles and both submit labels are created here, and the view's SetCtx
 * shows one of each pair. The score label starts empty and is filled by the view.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.World;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Host;

public static class GameOverScreenTemplate
{
    public static GameOverScreenView Build()
    {
        var gameOver = Term("GameOver.Title", Styles.Title.Centered());
        var timeOver = Term("GameOver.TimeIsUp", Styles.Title.Centered());
        var score = Line("", Styles.Display.In(Palette.GoldLight).Centered() with { Size = 180 });
        // Both variants lie stacked in one button, so a single Clicked handler serves them
        // whichever is visible.
        var paid = Submit("trophy");
        var ads = Submit("ad");
        var submit = Button(Stack(paid, ads).Height(136).On(Surfaces.Gold));

        var rays = Image(Pictures.Find("Brand/rays")).Size(1400, 1400).At(Anchor.Center, 0, 60).Tint(Color.White.WithAlpha(0.4f)).With(new LoadingImageRotation { RotationSpeed = -8 });
        var confetti = new Node("Confetti").At(Anchor.Center, 0, 200).With(new Particles { AutoPlay = true, Style = ParticleStyles.Confetti(140, Palette.GoldLight, Palette.Teal, Palette.Coral, Palette.Violet, Palette.White) });
        var content = Column(gameOver, timeOver, Space(Room.Large), Term("GameOver.YourScore", Styles.Strong.Centered()), score, Space(Room.Huge), submit)
            .FitHeight().Size(Screen.Size.X - 4 * Room.Side, 0).At(Anchor.Center).With(new PopIn());
        // The view is added to the root node, so rays, confetti and content appear and vanish
        // together when it switches Node.Active.
        return Stack(rays, confetti, content).Fill().On(Palette.Dim).Covers().Named("GameOver").Add(new GameOverScreenView
        {
            GameOverTitle = gameOver,
            TimeOverTitle = timeOver,
            ScoreText = score,
            ExitGameButton = submit,
            PaidSubmitContainer = paid,
            AdsSubmitContainer = ads,
        });
    }

    /// <summary>
    /// The two variants differ in their icon only; the text is the same term.
    /// </summary>
    static Node Submit(string icon) =>
        Row(Icon(icon, 52, Palette.OnGold), Term("GameOver.Submit", Styles.Button.In(Palette.OnGold).Centered()))
            .Gap(Room.Small).Along(Align.Center).Fill((Room.Large, Room.Small));
}
