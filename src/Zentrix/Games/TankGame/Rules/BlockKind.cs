namespace Velkor.Zentrix.Games.TankGame.Rules;

public enum BlockKind
{
    /// <summary>Breaks at the first hit.</summary>
    Wall,

    /// <summary>Never breaks.</summary>
    Barrier,

    /// <summary>Bullets fly over it, tanks can't cross.</summary>
    Water,

    /// <summary>Hides tanks below it.</summary>
    Bush,
}
