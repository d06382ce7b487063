using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks for one to five stars. An animated finger shows how. Returns 0 if the player closes it.</summary>
sealed class RateUsScreen : AppScreen<int>
{
    const float StarSize = 152;
    const float RoomForHand = 56;

    // Positions of the finger, as fractions of the area with the stars.
    static readonly Vector2 FingerStart = new(-0.1f, 0.55f);
    static readonly Vector2 FingerEnd = new(0.9f, 0.55f);

    readonly RateUsStar[] _stars = [.. Enumerable.Range(0, RateUsStar.Count).Select(_ => new RateUsStar(StarSize))];
    readonly FadeGroup _finger = new() { BlocksPointer = false };
    readonly Button _rate = MainButton("RateUs.Rate");
    Tween? _demonstration;
    float _progress;
    int _chosen;

    public RateUsScreen()
    {
        for (var i = 0; i < _stars.Length; i++)
        {
            var count = i + 1;
            MakeButton(_stars[i]).Clicked += () => Choose(count);
        }
        var stars = Row([.. _stars.Select(star => star.Node)]).Gap(Spacing.Small).Along(Align.Center).DockTop(StarSize).Named("Stars");
        var hand = Item("hand", 150).With(_finger).Node;
        hand.Pivot = new(0.44f, 0.95f);
        _rate.Interactable = false;
        _rate.Clicked += () => Close(_chosen);
        CloseButton = TextButton("RateUs.NotNow");
        PicturePopup("rate", "RateUs.Title", Message("RateUs.Message"), Stack(stars, hand).Height(StarSize + RoomForHand), _rate, CloseButton).Add(this);
    }

    protected override void OnStart()
    {
        Demonstrate(0);
        _demonstration = this.Sequence()
            .Append(App.Tweens.To(this, screen => screen._progress, (screen, progress) => screen.Demonstrate(progress), 1, 1.1).Ease(Ease.InOutSine).Delay(0.5))
            // The finger is hidden at first, because it starts beside the stars, at the edge of the window.
            .Join(_finger.FadeTo(1, 0.25).From(0).Delay(0.5))
            .Append(_finger.FadeTo(0, 0.25).Delay(0.35))
            .OnComplete(() => LightStars(0));
    }

    void Demonstrate(float progress)
    {
        _progress = progress;
        _finger.Node.AnchorMin = _finger.Node.AnchorMax = Vector2.Lerp(FingerStart, FingerEnd, progress);
        LightStars((int)(progress * _stars.Length));
    }

    void Choose(int count)
    {
        _demonstration?.Kill();
        _finger.Node.Active = false;
        _chosen = count;
        LightStars(count);
        _rate.Interactable = true;
    }

    void LightStars(int count)
    {
        for (var i = 0; i < _stars.Length; i++) _stars[i].IsLit = i < count;
    }
}
