namespace Velkor.Zentrix.Games.Match3.Rules;

public enum BoosterType
{
    /// <summary>Takes all blocks of a colour.</summary>
    Magnet,

    /// <summary>Lets all blocks change places.</summary>
    Mixer,

    /// <summary>Takes one block.</summary>
    Hammer,
}
