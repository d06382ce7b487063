using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>A diamond, and the points that rise from it when it is collected.</summary>
sealed class DiamondView : Component
{
    /// <summary>Small enough that the points of neighboring diamonds don't overlap.</summary>
    const float TextScale = 0.0065f;

    static readonly ParticleStyle Glitter = ParticleStyles.Sparks(0.5f, Palette.TealLight, Palette.White) with { Burst = 12 };

    readonly Node _gem = Sprite(Pictures.Find("Vortawing/diamond"), 0.85f);

    public DiamondView(Diamond diamond)
    {
        new Node("Diamond") { Position = diamond.Position }.Add(this);
        _gem.SetParent(Node);
    }

    public void Collect()
    {
        foreach (var child in Node.Children) child.Active = false;
        Node.Add(new Particles { Style = Glitter }).Play();
        EarnedPoints.Show(VortawingContent.DiamondPoints, Node, new(0, 1.1f), TextScale);
    }

    public void PointAt()
    {
        var arrow = Sprite(Pictures.Icon("chevron-down"), 1.2f).Tint(Palette.GoldLight);
        arrow.Node.Position = new(0, 1);
        arrow.Node.SetParent(Node);
        arrow.MoveBy(new(0, 0.35f), 0.4).Ease(Ease.InOutSine).BackAndForth();
    }
}
