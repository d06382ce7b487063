namespace Velkor.Engine.Text;

/// <summary>The pictures for the markup tag "sprite", by index.</summary>
public sealed class SpriteSet(params TextSprite[] sprites)
{
    /// <summary>Null if the index is out of range.</summary>
    public TextSprite? this[int index] => index >= 0 && index < sprites.Length ? sprites[index] : null;
}
