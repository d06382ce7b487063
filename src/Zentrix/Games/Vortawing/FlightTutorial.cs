using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing;

/// <summary>
/// The tutorial: when the flyer gets too low for the next obstacle, the game freezes until the player taps. A player who taps only then
/// passes the first obstacles and collects the diamonds behind them. Taps that would lead too high are ignored.
/// </summary>
sealed class FlightTutorial : Component
{
    const float MinHeight = -3;

    /// <summary>How far above or below the middle of an opening the flyer may be.</summary>
    const float Leeway = 1;

    /// <summary>The distance that a jump covers until the flyer is back at its old height.</summary>
    const float JumpDistance = 2 * VortawingContent.JumpSpeed / VortawingContent.Gravity * VortawingContent.FlightSpeed;

    /// <summary>
    /// About half the flyer's length: its front reaches a diamond before its center does, and its rear passes a rock later.
    /// </summary>
    const float HalfLength = 0.75f;

    readonly GameHost _host;
    readonly Flight _flight;
    readonly Node _shade = Stack().Fill().On(Palette.Deep.WithAlpha(0.45f)).Hidden();
    IDisposable? _pause;

    public FlightTutorial(GameHost host, Flight flight, Diamond firstDiamond)
    {
        (_host, _flight) = (host, flight);
        // The hand is on the ground, where nothing flies.
        var hand = Item("hand", 150).At(Anchor.Bottom, 0, 140);
        hand.ScaleTo(0.85f, 0.4f).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        var hint = Fit(Term("Vortawing/Hint", GameMessage.Large with { Size = 76 })).Size(980, 120).At(Anchor.Bottom, 0, 20);
        Stack(_shade, hand, hint).Fill().Named("FlightTutorial").Add(this);
        flight.Collected += diamond =>
        {
            if (diamond == firstDiamond) host.Analytics.TutorialStep("core_ufo_diamond_arrow");
        };
    }

    /// <summary>True once the flyer has passed the first pattern of diamonds, or has crashed.</summary>
    public bool IsOver { get; private set; }

    bool IsPastDiamonds => _flight.Course.Obstacles.Any(obstacle => obstacle.Plan.IsPattern && obstacle.End < _flight.Position.X);

    /// <summary>True when another jump would lead too high for the next opening.</summary>
    public bool IsHighEnough => _flight.Position.Y > Next.Height + Leeway + Math.Max(0, Next.Distance - JumpDistance);

    /// <summary>The further away the next opening is, the lower the flyer may be.</summary>
    bool IsTooLow => _flight.Position.Y <= Math.Max(MinHeight, Next.Height - Leeway - Next.Distance);

    /// <summary>The height of the next opening or diamond, and how far away it is.</summary>
    (float Height, float Distance) Next
    {
        get
        {
            var here = _flight.Position.X;
            var next = _flight.Course.Obstacles.First(obstacle => obstacle.End > here - HalfLength);
            var diamond = next.Diamonds.FirstOrDefault(diamond => diamond.Position.X > here + HalfLength);
            return (diamond?.Position.Y ?? next.Position.Y, Math.Max(0, next.Position.X - HalfLength - here));
        }
    }

    public void Watch()
    {
        if (_flight.IsOver || IsPastDiamonds) End();
        else if (_flight.VerticalSpeed < 0 && IsTooLow) Freeze();
    }

    public void Resume()
    {
        _pause?.Dispose();
        _pause = null;
        _shade.Active = false;
    }

    protected override void OnDestroyed() => Resume();

    void Freeze()
    {
        _pause = App.Clock.Pause();
        _shade.Active = true;
        _host.Analytics.TutorialStep("core_ufo_fail_save");
    }

    void End()
    {
        IsOver = true;
        Node.Active = false;
        _host.EndTutorial();
    }
}
