using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Shows at the start what to collect and what earns points. Closes by itself or at a tap.</summary>
sealed class GoalCard : AppScreen
{
    const float Seconds = 3.5f;

    readonly FadeGroup _fade = new();

    public GoalCard(TileColor goal)
    {
        var amount = Line($"{Puzzle.GoalAmount}", Styles.Display.Centered() with { Size = 190 }).Size(260, 220);
        var moves = Fit(Term("Match3/Goal.Moves", Styles.Body.Centered().In(Palette.Soft), Puzzle.MaxMoves));
        var points = Column(PointsRow("Goal", Puzzle.WinPoints), PointsRow("Move", Puzzle.MovePoints), PointsRow("Tile", 1)).Gap(Spacing.Tiny)
            .Pad(Spacing.Medium).On(Surfaces.Well);
        var card = Card(
                Term("Match3/Goal.Title", Styles.Title.Centered()), Row(Image(Match3Art.PictureOf(goal)).Size(230, 230), amount).Along(Align.Center), moves, points)
            .FitHeight().Size(820, 0).At(Anchor.Center).With(new PopIn()).With(new PopupSound { Sound = Clips.PopupOpen });
        var area = new PointerArea();
        area.Pressed += _ => CloseWithSound();
        Stack(card).Fill().On(Palette.Deep.WithAlpha(0.6f)).With(area).With(_fade).Named("GoalCard").Add(this);
    }

    // The card fades out before it closes by itself, so the background is already bright.
    protected override bool DimsBackground => false;

    public override bool GoBack() => CloseWithSound();

    protected override void OnEnabled() => this.Sequence()
        .Append(_fade.FadeTo(1, Pace.Normal).From(0))
        .Interval(Seconds)
        .Append(_fade.FadeTo(0, Pace.Normal))
        .OnComplete(Close);

    static Node PointsRow(string reason, int points) =>
        Row(Fit(Term($"Match3/Points.{reason}", Styles.Body)).Grow(), Line($"+{points}", Styles.Number.In(Palette.GoldLight))).Gap(Spacing.Medium).Across(Align.Center);
}
