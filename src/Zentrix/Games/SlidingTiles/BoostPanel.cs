/*
 * Polls a boost in each update and redraws what has changed since the last one. The bar follows
 * the meter, while a new multiplier changes the text, the flame's color and its size. The last
 * multiplier shown is kept in a field, so the sound and the animations start once per change and
 * not in each frame.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.SlidingTiles.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.SlidingTiles;

/// <summary>Shows the boost's meter and multiplier; the flame grows with the multiplier.</summary>
sealed class BoostPanel : Component
{
    static readonly Color[] Flames = [Palette.Violet, Palette.GoldLight, Palette.GoldDark, Palette.Coral];

    readonly Boost _boost;
    readonly Image _flame = Icon("fire", 84, Flames[0]);
    readonly ProgressBar _bar = Kit.Progress(height: 44);
    readonly Label _text = Line("x1", Styles.Title.Centered()).Width(120);
    int _multiplier = 1;

    public BoostPanel(Boost boost)
    {
        _boost = boost;
        Row(_flame, Column(Term("SlidingTiles/Boost", Styles.Small), _bar).Gap(Spacing.Tiny).Grow(), _text).Gap(Spacing.Medium).Across(Align.Center)
            .Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.Card).Named("Boost").Add(this);
    }

    protected override void OnUpdate()
    {
        if (_bar.State != _boost.Meter) _bar.UpdateProgress(_boost.Meter);
        if (_multiplier == _boost.Multiplier) return;
        // A fall is silent. The lowest multiplier that a rise can reach is 2, so x2 plays clip 0
        // and x4 plays clip 2.
        if (_boost.Multiplier > _multiplier) App.Sounds.PlayOnce(Clips.Combo[_boost.Multiplier - 2]);
        _multiplier = _boost.Multiplier;
        _text.Text = $"x{_multiplier}";
        _text.ScaleTo(1, Pace.Slow).From(1.5f).Ease(Ease.OutBack);
        _flame.Color = Flames[_multiplier - 1];
        // From 1 at x1 to 1.45 at x4.
        _flame.ScaleTo(0.85f + 0.15f * _multiplier, Pace.Slow).Ease(Ease.OutBack);
    }
}
