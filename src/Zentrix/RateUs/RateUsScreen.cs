using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks for one to five stars; a finger shows how. The answer is 0 when the player closes it.</summary>
sealed class RateUsScreen : AppScreen<int>
{
    const float StarSize = 152;
    const float RoomForHand = 56;

    // Start and end of the finger's animation, as fractions of the area with the stars.
    static readonly Vector2 FingerFrom = new(-0.1f, 0.55f);
    static readonly Vector2 FingerTo = new(0.9f, 0.55f);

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
            .Append(App.Tweens.To(this, screen => screen._progress, (screen, way) => screen.Demonstrate(way), 1, 1.1).Ease(Ease.InOutSine).Delay(0.5))
            .Append(_finger.FadeTo(0, 0.25).Delay(0.35))
            .OnComplete(() => Light(0));
    }

    void Demonstrate(float way)
    {
        _progress = way;
        _finger.Node.AnchorMin = _finger.Node.AnchorMax = Vector2.Lerp(FingerFrom, FingerTo, way);
        Light((int)(way * _stars.Length));
    }

    void Choose(int count)
    {
        _demonstration?.Kill();
        _finger.Node.Active = false;
        _chosen = count;
        Light(count);
        _rate.Interactable = true;
    }

    void Light(int count)
    {
        for (var i = 0; i < _stars.Length; i++) _stars[i].IsLit = i < count;
    }
}
