using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.RateUs;

/// <summary>Shows how to rate: a finger runs along the stars and lights them.</summary>
public sealed class RateUsAnimationView : BaseViewBehaviour
{
    const double Duration = 1.1;
    const double Delay = 0.5;
    const double FadeDuration = 0.25;
    const double FadeDelay = 0.35;

    RateUsStarView[] _stars = [];
    Tween? _currentAnimation;
    float _way;

    public required FadeGroup Finger { get; init; }

    /// <summary>The anchors at which the finger starts and ends.</summary>
    public required Vector2 AnchorFrom { get; init; }
    public required Vector2 AnchorTo { get; init; }

    public void PlayAnimation(RateUsStarView[] stars)
    {
        _stars = stars;
        Show(0);
        _currentAnimation = this.Sequence()
            .Append(App.Tweens.To(this, view => view._way, (view, way) => view.Show(way), 1, Duration).Ease(Ease.InOutSine).Delay(Delay))
            .Append(Finger.FadeTo(0, FadeDuration).Delay(FadeDelay))
            .OnComplete(() => Show(0));
    }

    public void StopAnimation()
    {
        _currentAnimation?.Kill();
        Finger.Node.Active = false;
    }

    void Show(float way)
    {
        _way = way;
        Finger.Node.AnchorMin = Finger.Node.AnchorMax = Vector2.Lerp(AnchorFrom, AnchorTo, way);
        for (var i = 0; i < _stars.Length; i++) _stars[i].SetEnabled(way * _stars.Length >= i + 1);
    }
}
