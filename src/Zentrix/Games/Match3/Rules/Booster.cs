namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Ready from the start and good for one use; or charged by blocks of one colour, again after each use.</summary>
public sealed class Booster(BoosterType type, BlockColor color, int charge = 0)
{
    public BoosterType Type { get; } = type;

    /// <summary>Those that charge it.</summary>
    public BlockColor Color { get; } = color;

    /// <summary>How many of them a use costs; 0 when it isn't charged at all.</summary>
    public int Charge { get; } = charge;

    /// <summary>How many are missing.</summary>
    public int Missing { get; private set; } = charge;

    public bool IsSpent { get; private set; }

    public bool IsReady => !IsSpent && Missing == 0;

    /// <summary>The answer is whether it has become ready by this block.</summary>
    internal bool Collect(Block block)
    {
        if (Missing == 0 || block.Color != Color) return false;
        Missing--;
        return Missing == 0;
    }

    internal void Use()
    {
        Missing = Charge;
        IsSpent = Charge == 0;
    }
}
