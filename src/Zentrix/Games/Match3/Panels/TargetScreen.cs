using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Asks for the target of a booster. What matters for the choice isn't dimmed.</summary>
sealed class TargetScreen : AppScreen
{
    public TargetScreen(Booster booster, params IHasNode[] shown)
    {
        var around = new Node("Around").Fill().Add(new Cutout
        {
            Targets = [.. shown.Select(part => part.Node)],
            IsOpen = true,
            Color = Palette.Dim,
        });
        var close = IconButton("close");
        close.Clicked += Close;
        BackButton = close;
        var charge = booster.Charge > 0 ? new ChargeLine(booster).Along(Align.Start) : null;
        var words = Column(Term($"Match3/Target.{booster.Type}", Styles.Strong), charge).Gap(Spacing.Small);
        var question = Row(Image(Match3Art.PictureOf(booster.Type)).Size(150, 150), words.Grow(), close)
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).On(Surfaces.Card).Size(990, 200).At(Anchor.Bottom, 0, 110);
        Stack(around, question).Fill().With(new FadeIn()).Named("Target").Add(this);
    }
}
