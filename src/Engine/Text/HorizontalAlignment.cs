namespace Velkor.Engine.Text;

/// <summary>Where lines stand between the left and the right edge of their box.</summary>
public enum HorizontalAlignment
{
    Left,
    Center,
    Right,
}
