using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Tracks and shows the combo: the bar fills with each clearing drop in a row, and gets a flame when it is full.</summary>
public sealed class ComboBar : Component
{
    const int FullCombo = 6;

    readonly BlocksScene _scene;
    readonly Combo _combo;
    readonly Image _flame = Icon("fire", 60, Palette.CoralDark).At(Anchor.Right, -4);
    readonly Label _text = Line("x1", Styles.Heading.Centered()).Size(130, 60);

    // Grows from nothing to the size of its parent.
    readonly Node _bar = new Node("Bar") { AnchorMin = default, AnchorMax = new(0, 1), Pivot = default }
        .On(Surfaces.Gold.Rounded.Flat);

    // Pale after a drop that cleared nothing, until the next clear.
    readonly FadeGroup _barFade = new();

    internal ComboBar(BlocksScene scene, Combo combo)
    {
        (_scene, _combo) = (scene, combo);
        var track = Stack(_bar.With(_barFade), _flame).Height(40).Grow().On(Surfaces.Well.Rounded);
        Row(Term("Blocks/Message.Combo", Styles.Strong.In(Palette.Soft)), track, _text).Gap(Spacing.Medium)
            .Size(Field.Side * BlocksScene.CellSize, 64).At(Anchor.Top, 0, -360).Named("Combo").Add(this);
        _flame.Node.Active = false;
    }

    public uint Series => _combo.Series;

    /// <summary>The highest multiplier so far; 0 without a combo.</summary>
    public uint Best { get; private set; }

    public uint Multiply(uint points) => _combo.IsActive ? (uint)(_combo.Multiplier * points) : points;

    public void Grow()
    {
        Change(_combo.Succeed);
        if (Series < 2) return;
        Best = Math.Max(Best, (uint)_combo.Multiplier);
        _scene.Messages.ShowCombo((uint)_combo.Multiplier, Translate("Blocks/Message.Combo"));
        App.Sounds.PlayOnce(Clips.Combo[(int)Math.Min(Series - 2, Clips.Combo.Count - 1)]);
    }

    /// <summary>Call this after a drop that has cleared nothing.</summary>
    public void Fail() => Change(_combo.Fail);

    public void Reset() => Change(_combo.Reset);

    void Change(Action change)
    {
        var before = _combo.Multiplier;
        change();
        if (_combo.Multiplier != before) Show(_combo.Multiplier);
        _barFade.FadeTo(_combo.FailedStreak > 0 ? 0.45f : 1, Pace.Normal);
    }

    void Show(float multiplier)
    {
        var progress = Math.Min(1, (float)Series / FullCombo);
        _scene.FieldView.ComboProgress = progress;
        App.Tweens.Kill(_bar);
        App.Tweens.To(_bar, bar => bar.AnchorMax.X, (bar, x) => bar.AnchorMax = bar.AnchorMax with { X = x }, progress, Pace.Slow);
        _text.Text = $"x{Math.Max(1, MathF.Round(multiplier))}";
        _flame.Node.Active = Series >= FullCombo && multiplier > 0;
        if (multiplier > 0) _text.ScaleTo(1, Pace.Slow).From(1.5f).Ease(Ease.OutBack);
    }
}
