using Velkor.Engine.Art;
using Velkor.Engine.Text;

namespace Velkor.Zentrix.Look;

/// <summary>Inline pictures for texts: <c>$"{Sprites.Gem}{count}"</c>.</summary>
public static class Sprites
{
    public const string Gem = "<sprite index=0>";
    public const string Players = "<sprite index=1>";
    public const string Up = "<sprite index=2>";
    public const string Down = "<sprite index=3>";

    /// <summary>Returns the pictures in the order of the indexes above.</summary>
    public static SpriteSet Read() => new(
        Of(Pictures.Item("gem")),
        Of(Pictures.Icon("users"), isTinted: true),
        Of(Pictures.Icon("chevron-up"), isTinted: true),
        Of(Pictures.Icon("chevron-down"), isTinted: true));

    static TextSprite Of(Picture picture, bool isTinted = false) => new(picture.Drawing, isTinted);
}
