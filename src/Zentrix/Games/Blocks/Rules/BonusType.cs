namespace Velkor.Zentrix.Games.Blocks.Rules;

public enum BonusType
{
    /// <summary>Clears the row that it is dropped on.</summary>
    Rocket = 0,

    /// <summary>Clears the column that it is dropped on.</summary>
    Ufo = 1,

    /// <summary>Clears the cell that it is dropped on, and all cells around it.</summary>
    Bomb = 2,
}
