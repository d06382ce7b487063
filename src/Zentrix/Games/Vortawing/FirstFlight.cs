using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing;

/// <summary>
/// Tells a newcomer how to fly, and catches whoever sinks too low near the start: everything stands still until the next tap.
/// </summary>
sealed class FirstFlight : Component
{
    const float LowestHeight = -3;

    /// <summary>Beyond the first obstacle.</summary>
    const float SafeWay = 14;

    readonly GameHost _host;
    readonly Flight _flight;
    readonly Node _shade = Stack().Fill().On(Palette.Deep.WithAlpha(0.45f)).Hidden();
    readonly Node _hint;
    IDisposable? _hold;

    public FirstFlight(GameHost host, Flight flight, Diamond firstDiamond)
    {
        (_host, _flight) = (host, flight);
        var hand = Item("hand", 200).At(Anchor.Center, 40, -250);
        hand.ScaleTo(0.85f, 0.4f).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        _hint = Stack(hand, Term("Vortawing/Hint", GameMessage.Large with { Size = 76 }).At(Anchor.Center, 0, -420).Size(980, 200)).Fill();
        Stack(_shade, _hint).Fill().Named("FirstFlight").Add(this);
        flight.Collected += diamond =>
        {
            if (diamond == firstDiamond) host.Analytics.TutorialStep("core_ufo_diamond_arrow");
        };
    }

    public void Watch()
    {
        if (_flight.IsOver || _flight.Position.X > SafeWay) End();
        else if (_flight.Position.Y <= LowestHeight) Catch();
        // It mustn't hide the first obstacle.
        else _hint.Active = _flight.Position.X < VortawingContent.FreeStart - 3;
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
        _flight.LiftTo(LowestHeight + 0.1f);
        _hold = App.Clock.Hold();
        _shade.Active = _hint.Active = true;
        _host.Analytics.TutorialStep("core_ufo_fail_save");
    }

    void End()
    {
        Node.Active = false;
        _host.EndLessons();
    }
}
