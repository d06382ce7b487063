namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The figures and bonuses that fill the slots together.</summary>
public sealed class Wave
{
    public FigureData?[] Figures { get; } = new FigureData?[Slots.Count];

    public BonusData?[] Bonuses { get; } = new BonusData?[Slots.Count];

    public bool IsFree(int slot) => Figures[slot] is null && Bonuses[slot] is null;
}
