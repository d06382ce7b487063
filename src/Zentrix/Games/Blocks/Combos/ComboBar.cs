/*
 * Redraws the bar, the multiplier and the flame whenever ComboModificator notifies, and passes the
 * same progress to the field view as heat. The series is only read at that moment, so whoever
 * publishes a change has to write ComboSeries before ComboModificator.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Combos;

/// <summary>The bar that fills as the combo grows, and burns once it is full.</summary>
sealed class ComboBar : Component
{
    const int FullCombo = 6;

    readonly BlocksCtx _ctx;
    readonly Image _flame = Icon("fire", 56, Palette.Gold);
    readonly Label _text = Line("x1", Styles.Heading.Centered()).Size(110, 60);

    // Grows from nothing to the size of its parent.
    readonly Node _bar = new Node("Bar") { AnchorMin = default, AnchorMax = new(0, 1), Pivot = default }
        .On(Surfaces.Gold with { Radius = Corners.Full, LowerEdge = default });

    public ComboBar(BlocksCtx ctx)
    {
        _ctx = ctx;
        var track = Stack(_bar).Height(28).Grow().On(Surfaces.Well with { Radius = Corners.Full });
        Row(_flame, track, _text).Gap(Room.Small).Size(Field.Side * BlocksScene.CellSize, 64).At(Anchor.Top, 0, -360).Named("Combo").Add(this);
        Node.Own(ctx.ComboModificator.Subscribe(Show));
    }

    void Show(float modificator)
    {
        // A modificator of 3 fills half the bar; 6 and more fill it completely.
        var progress = Math.Min(1, modificator / FullCombo);
        _ctx.Scene.FieldView.Heat = progress;
        // Ends a fill that is still running, so that two tweens don't write AnchorMax.X at once.
        App.Tweens.Kill(_bar);
        App.Tweens.To(_bar, bar => bar.AnchorMax.X, (bar, x) => bar.AnchorMax = bar.AnchorMax with { X = x }, progress, Pace.Slow);
        // A modificator of 0 still reads x1. Halves round to the even number, so 2.5 reads x2.
        _text.Text = $"x{Math.Max(1, MathF.Round(modificator))}";
        _flame.Node.Active = _ctx.ComboSeries.Value >= FullCombo && modificator > 0;
        if (modificator > 0) _text.ScaleTo(1, Pace.Slow).From(1.5f).Ease(Ease.OutBack);
    }
}
