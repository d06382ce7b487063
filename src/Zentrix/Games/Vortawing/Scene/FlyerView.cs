using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>
/// The view of the flyer, a saucer that tilts as it rises and falls, blows out air when it jumps, and smokes after a crash.
/// </summary>
sealed class FlyerView : Component
{
    const float Width = 1.6f;

    static readonly ParticleStyle Air = new()
    {
        Area = ParticleArea.Box(0.7f, 0.1f),
        Direction = 250,
        Spread = 70,
        Speed = new(0.6f, 3.6f),
        Drag = 3,
        Size = new(0.08f, 0.3f),
        Lifetime = new(0.2f, 0.5f),
        Colors = [Color.White.WithAlpha(0.8f), Palette.TealLight.WithAlpha(0.8f), Palette.Soft.WithAlpha(0.8f)],
        SizeOverLife = new(new(0, 0.5f), new(0.3f, 1), new(1, 0)),
    };

    readonly Node _saucer = Sprite(Pictures.Find("Blocks/ufo"), Width);
    readonly Particles _air = new() { Style = Air };
    readonly Particles _smoke = new() { Style = ParticleStyles.Smoke(0.9f, Palette.Soft, Palette.Violet, Palette.Edge) };
    readonly Particles _sparks = new() { Style = ParticleStyles.Sparks(0.9f, Palette.GoldLight, Palette.White, Palette.TealLight) };
    float _lean;

    public FlyerView()
    {
        var node = new Node("Flyer");
        node.Add(new Trail { Width = 0.5f, Lifetime = 0.45f, Colors = [Palette.TealLight.WithAlpha(0.55f), Palette.Violet.WithAlpha(0)] });
        node.AddChild("Air").Add(_air);
        node.AddChild("Smoke").Add(_smoke);
        _saucer.SetParent(node);
        node.AddChild("Sparks").Add(_sparks);
        node.Add(this);
    }

    public void Show(Flight flight)
    {
        Node.Position = flight.Position;
        if (flight.IsOver) return;
        var lean = Math.Clamp(flight.VerticalSpeed * 2.2f, -16, 14);
        _lean += (lean - _lean) * Math.Min(1, 12 * App.Clock.DeltaTime);
        _saucer.Rotation = _lean;
    }

    public void Puff()
    {
        _air.Emit(50);
        _saucer.ScaleTo(1, 0.25).From(new System.Numerics.Vector2(0.9f, 1.14f)).Ease(Ease.OutBack);
    }

    public void Crash()
    {
        _smoke.Play();
        _sparks.Play();
        _saucer.RotateTo(-24, 0.9).Ease(Ease.OutBounce);
    }
}
