namespace Velkor.Zentrix.Games.Blocks.Rules;

public enum BonusType
{
    /// <summary>Clears the row that it is dropped on.</summary>
    Rocket = 0,

    /// <summary>Clears the column.</summary>
    Ufo = 1,

    /// <summary>Clears the cell and all around it.</summary>
    Bomb = 2,
}
