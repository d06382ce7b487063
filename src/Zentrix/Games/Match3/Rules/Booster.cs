namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>A booster is either ready from the start and usable once, or charged by tiles of one color before each use.</summary>
public sealed class Booster(BoosterType type, TileColor color, int charge = 0)
{
    public BoosterType Type { get; } = type;

    /// <summary>The color of the tiles that charge it.</summary>
    public TileColor Color { get; } = color;

    /// <summary>The number of tiles that charge it for one use; 0 if it needs no charge.</summary>
    public int Charge { get; } = charge;

    /// <summary>The number of tiles that are missing for the next use.</summary>
    public int Missing { get; private set; } = charge;

    public bool IsSpent { get; private set; }

    public bool IsReady => !IsSpent && Missing == 0;

    /// <summary>Returns true if this tile completes the charge.</summary>
    internal bool Collect(Tile tile)
    {
        if (Missing == 0 || tile.Color != Color) return false;
        Missing--;
        return Missing == 0;
    }

    internal void Use()
    {
        Missing = Charge;
        IsSpent = Charge == 0;
    }
}
