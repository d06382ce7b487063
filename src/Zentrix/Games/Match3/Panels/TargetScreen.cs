using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Asks for the target of a booster, and dims everything that doesn't matter for the choice.</summary>
sealed class TargetScreen : AppScreen
{
    public TargetScreen(Booster booster, params IHasNode[] highlighted)
    {
        var dimmer = new Node("Dimmer").Fill().Add(new Cutout
        {
            Targets = [.. highlighted.Select(part => part.Node)],
            LetsPressesThrough = true,
            Color = Palette.Dim,
        });
        var close = IconButton("close");
        close.Clicked += Close;
        BackButton = close;
        var charge = booster.Charge > 0 ? new ChargeLine(booster).Along(Align.Start) : null;
        var text = Column(Term($"Match3/Target.{booster.Type}", Styles.Strong), charge).Gap(Spacing.Small);
        var question = Row(Image(Match3Art.PictureOf(booster.Type)).Size(150, 150), text.Grow(), close)
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).On(Surfaces.Card).Size(990, 200).At(Anchor.Bottom, 0, 110);
        Stack(dimmer, question).Fill().With(new FadeIn()).Named("Target").Add(this);
    }
}
