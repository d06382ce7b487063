namespace Velkor.Engine.Text;

/// <summary>The pictures that the tag "sprite" counts through, from 0.</summary>
public sealed class SpriteSet(params TextSprite[] sprites)
{
    /// <summary>Null for a number that the set doesn't reach.</summary>
    public TextSprite? this[int index] => index >= 0 && index < sprites.Length ? sprites[index] : null;
}
