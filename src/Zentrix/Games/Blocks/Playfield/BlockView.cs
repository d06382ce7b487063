using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Playfield;

/// <summary>A block of the field or of a figure, one world unit wide.</summary>
public sealed class BlockView : Component
{
    readonly Image _sprite = new();
    readonly Image _glow = new() { Picture = Pictures.Find("Blocks/glow"), Enabled = false };
    readonly Vector2 _home;

    public BlockView(BlockData data, Node parent, Vector2 position)
    {
        (BlockData, _home) = (data, position);
        var node = new Node($"Block[{data.Cell.X},{data.Cell.Y}]") { SizeDelta = Vector2.One, Position = position };
        node.Add(_sprite);
        node.Add(_glow);
        node.Add(this);
        node.SetParent(parent);
    }

    /// <summary>For a block of the field, the object that the field uses.</summary>
    public BlockData BlockData { get; }

    public Picture? Sprite => _sprite.Picture;

    /// <summary>The brightness of the glow, from 0 to 1.</summary>
    public float Glow
    {
        set
        {
            _glow.Enabled = value > 0;
            _glow.Color = Color.White.WithAlpha(value);
        }
    }

    /// <summary>Below 1 for previews and for figures that can't be placed.</summary>
    public float Alpha
    {
        set => _sprite.Color = Color.White.WithAlpha(value);
    }

    public void SetSprite(Picture? sprite, float alpha = 1) => (_sprite.Picture, Alpha) = (sprite, alpha);

    /// <summary>Moves the block from where it was dropped into its cell, with a small bounce.</summary>
    public void Land(Vector2 delta)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(_home, Pace.Quick).From(_home - delta);
        this.ScaleTo(1, Pace.Normal).From(1.12f).Ease(Ease.OutBack);
    }

    public void Appear(Picture? sprite)
    {
        SetSprite(sprite);
        this.ScaleTo(1, Pace.Normal).From(0.3f).Ease(Ease.OutBack).Unscaled();
    }
}
