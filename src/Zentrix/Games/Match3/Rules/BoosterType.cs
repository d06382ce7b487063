namespace Velkor.Zentrix.Games.Match3.Rules;

public enum BoosterType
{
    /// <summary>Removes all blocks of a color.</summary>
    Magnet,

    /// <summary>Shuffles all blocks.</summary>
    Mixer,

    /// <summary>Removes one block.</summary>
    Hammer,
}
