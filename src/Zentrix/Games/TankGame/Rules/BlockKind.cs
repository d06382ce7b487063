namespace Velkor.Zentrix.Games.TankGame.Rules;

public enum BlockKind
{
    /// <summary>Breaks at the first hit.</summary>
    Wall,

    /// <summary>Never breaks.</summary>
    Barrier,

    /// <summary>Bullets fly over it, but tanks can't cross it.</summary>
    Water,

    /// <summary>Hides tanks below it.</summary>
    Bush,
}
