using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>A booster: ready, used up, or waiting for tiles of its color.</summary>
public sealed class BoosterButton : Component
{
    const float Pale = 0.35f;

    static readonly PanelStyle Ready = Surfaces.Raised with { BorderColor = Palette.GoldLight, BorderWidth = 5, Shadow = new(Palette.Gold.WithAlpha(0.5f), 0, 26) };

    readonly Booster _booster;
    readonly Panel _surface;
    readonly Image _picture;
    readonly ChargeLine _collected;
    readonly ProgressBar _progress = Kit.Progress(Surfaces.Teal, 20);
    readonly Image _check = Icon("check", 64, Palette.GreenLight).At(Anchor.TopRight, -Spacing.Small, -Spacing.Small);
    int _missing;

    public BoosterButton(Booster booster, Action pressed)
    {
        _booster = booster;
        _picture = Image(Match3Art.PictureOf(booster.Type)).Size(164, 164).At(Anchor.Center, 0, 32);
        _collected = new(booster);
        var label = booster.Charge > 0
            ? Column(_progress, _collected).Gap(4).Size(200, 66).At(Anchor.Bottom, 0, 12)
            : Fit(Term($"Match3/Booster.{booster.Type}", Styles.Small.Centered())).Size(230, 44).At(Anchor.Bottom, 0, 16);
        var node = Stack(_picture, label, _check).Named($"{booster.Type}");
        _surface = node.Add(new Panel { Style = Surfaces.Raised });
        MakeButton(node).Clicked += pressed;
        node.Add(this);
        Show();
    }

    public void Show() => Show(_booster.Missing);

    public void Spend() => Show(_booster.Charge);

    /// <summary>Counts a tile that has reached the booster.</summary>
    public void Charge()
    {
        if (_missing == 0) return;
        _picture.ScaleTo(1, Pace.Normal).From(1.12f).Ease(Ease.OutBack);
        Show(_missing - 1);
        if (_missing > 0) return;
        App.Sounds.PlayOnce(Clips.BoosterReady);
        this.ScaleTo(1, Pace.Slow).From(1.2f).Ease(Ease.OutBack);
    }

    /// <summary>Shows that the booster can't be used now.</summary>
    public void Refuse()
    {
        App.Sounds.PlayOnce(Clips.SwapRefused);
        _picture.ShakeRotation(12, Pace.Slow, 16);
    }

    /// <summary>Pulses to draw attention, until <see cref="StopPulse"/> is called.</summary>
    public void Pulse() => _picture.ScaleTo(1.18f, 0.5f).Ease(Ease.InOutSine).BackAndForth();

    public void StopPulse()
    {
        App.Tweens.Kill(_picture.Node);
        (_picture.Node.Scale, _picture.Node.Rotation) = (Vector2.One, 0);
    }

    void Show(int missing)
    {
        _missing = missing;
        var isReady = missing == 0 && !_booster.IsSpent;
        _surface.Style = isReady ? Ready : Surfaces.Raised;
        _picture.Color = Color.White.WithAlpha(isReady ? 1 : Pale);
        _check.Node.Active = _booster.IsSpent;
        _collected.Show(missing);
        _progress.UpdateProgress(_booster.Charge == 0 ? 0 : 1 - (float)missing / _booster.Charge);
    }
}
