namespace Velkor.Zentrix.Games.Match3.Rules;

public enum BoosterType
{
    /// <summary>Removes all tiles of a color.</summary>
    Magnet,

    /// <summary>Shuffles all tiles.</summary>
    Mixer,

    /// <summary>Removes one tile.</summary>
    Hammer,
}
