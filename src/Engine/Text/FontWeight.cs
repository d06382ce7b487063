namespace Velkor.Engine.Text;

/// <summary>The weights the game's font comes in, from the finest to the boldest.</summary>
public enum FontWeight
{
    Thin,
    Light,
    Regular,
    Medium,
    SemiBold,
    Bold,
}
