using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing;

/// <summary>
/// Teaches a newcomer to fly: whoever gets too low for what comes next is caught, and everything stands still until the next
/// tap. Taps at these moments alone lead past the first obstacles and through the diamonds behind them.
/// </summary>
sealed class FirstFlight : Component
{
    const float LowestHeight = -3;

    /// <summary>From so far below the middle of an opening a jump leads about as far above it.</summary>
    const float LowInOpening = 1;

    /// <summary>The flyer is still beside a rock when its middle is past it, and touches a diamond before it is there.</summary>
    const float Reach = 0.75f;

    readonly GameHost _host;
    readonly Flight _flight;
    readonly Node _shade = Stack().Fill().On(Palette.Deep.WithAlpha(0.45f)).Hidden();
    IDisposable? _hold;

    public FirstFlight(GameHost host, Flight flight, Diamond firstDiamond)
    {
        (_host, _flight) = (host, flight);
        // In the ground, where nothing flies.
        var hand = Item("hand", 150).At(Anchor.Bottom, 0, 140);
        hand.ScaleTo(0.85f, 0.4f).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        var hint = Term("Vortawing/Hint", GameMessage.Large with { Size = 76 }).Size(980, 120).At(Anchor.Bottom, 0, 20);
        Stack(_shade, hand, hint).Fill().Named("FirstFlight").Add(this);
        flight.Collected += diamond =>
        {
            if (diamond == firstDiamond) host.Analytics.TutorialStep("core_ufo_diamond_arrow");
        };
    }

    bool IsPastDiamonds => _flight.Course.Obstacles.Any(obstacle => obstacle.Plan.IsPattern && obstacle.End < _flight.Position.X);

    /// <summary>From here jumps still lead into the next opening, or to the next diamond; further away it is lower.</summary>
    float LowestSafeHeight
    {
        get
        {
            var here = _flight.Position.X;
            var next = _flight.Course.Obstacles.First(obstacle => obstacle.End > here - Reach);
            var height = next.Diamonds.FirstOrDefault(diamond => diamond.Position.X > here + Reach)?.Position.Y ?? next.Place.Y;
            return Math.Max(LowestHeight, height - LowInOpening - Math.Max(0, next.Place.X - Reach - here));
        }
    }

    public void Watch()
    {
        if (_flight.IsOver || IsPastDiamonds) End();
        else if (_flight.Climb < 0 && _flight.Position.Y <= LowestSafeHeight) Catch();
    }

    public void GoOn()
    {
        _hold?.Dispose();
        _hold = null;
        _shade.Active = false;
    }

    protected override void OnDestroyed() => GoOn();

    void Catch()
    {
        _hold = App.Clock.Hold();
        _shade.Active = true;
        _host.Analytics.TutorialStep("core_ufo_fail_save");
    }

    void End()
    {
        Node.Active = false;
        _host.EndLessons();
    }
}
