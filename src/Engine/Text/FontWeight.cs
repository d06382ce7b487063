namespace Velkor.Engine.Text;

/// <summary>The weights of the game's font.</summary>
public enum FontWeight
{
    Thin,
    Light,
    Regular,
    Medium,
    SemiBold,
    Bold,
}
