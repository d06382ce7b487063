/*
 * Lays a bright icon over a pale copy of itself and cuts the bright one down to the share of time
 * left, so the pale one shows through.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.TankGame.Playfield;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame.Panels;

/// <summary>Shows an active boost. Its icon empties as the time runs out.</summary>
sealed class BoostSlot : Component
{
    const float Size = 84;

    readonly Image _pale = Image(null).Size(Size, Size).At(Anchor.Center);
    readonly Image _bright = Image(null).Size(Size, Size).At(Anchor.Center);

    public BoostSlot()
    {
        _pale.Color = Color.White.WithAlpha(0.3f);
        _bright.FillDirection = FillDirection.Clockwise;
        Stack(_pale, _bright).Size(100, 100).On(Surfaces.Well.Rounded).Named("Boost").Add(this);
    }

    public void Show(Boost? boost)
    {
        // Without a boost, both pictures are cleared and the empty slot stays.
        _pale.Picture = _bright.Picture = boost is null ? null : TankArt.PictureOf(boost.Kind);
        // Moves in steps of 1/60, rounded up so that a sliver remains until the time is really
        // over: 0.501 becomes 31/60.
        if (boost is not null) _bright.FillAmount = MathF.Ceiling(boost.ShareLeft * 60) / 60;
    }
}
