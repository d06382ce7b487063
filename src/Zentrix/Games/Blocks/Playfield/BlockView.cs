using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Playfield;

/// <summary>A block of the field or of a figure, one world unit wide.</summary>
public sealed class BlockView : Component
{
    const float PaleAlpha = 0.4f;

    readonly Image _sprite = new();
    readonly Image _glow = new() { Picture = Pictures.Find("Blocks/glow"), Enabled = false };
    readonly Vector2 _home;

    public BlockView(BlockData data, Node parent, Vector2 position)
    {
        (BlockData, _home) = (data, position);
        var node = new Node($"Block[{data.MatrixPosition.X},{data.MatrixPosition.Y}]") { SizeDelta = Vector2.One, Position = position };
        node.Add(_sprite);
        node.Add(_glow);
        node.Add(this);
        node.SetParent(parent);
    }

    /// <summary>The field's own record for a block of the field.</summary>
    public BlockData BlockData { get; }

    public Picture? Sprite => _sprite.Picture;

    /// <summary>How brightly it shines, from 0 to 1.</summary>
    public float Glow
    {
        set
        {
            _glow.Enabled = value > 0;
            _glow.Color = Color.White.WithAlpha(value);
        }
    }

    /// <summary>Pale is what isn't there yet, or can't be placed.</summary>
    public void SetSprite(Picture? sprite, bool isPale = false)
    {
        _sprite.Picture = sprite;
        SetTransparency(isPale);
    }

    public void SetTransparency(bool isPale) => _sprite.Color = Color.White.WithAlpha(isPale ? PaleAlpha : 1);

    /// <summary>Comes from the place where it was held, and gives a little as it sets down.</summary>
    public void Land(Vector2 way)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(_home, Pace.Quick).From(_home - way);
        this.ScaleTo(1, Pace.Normal).From(1.12f).Ease(Ease.OutBack);
    }

    public void Appear(Picture? sprite)
    {
        SetSprite(sprite);
        this.ScaleTo(1, Pace.Normal).From(0.3f).Ease(Ease.OutBack);
    }
}
