namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The contents of the slots: each holds a figure, a bonus or nothing.</summary>
public sealed class Slots
{
    public const int Count = 3;

    readonly FigureData?[] _figures = new FigureData?[Count];
    readonly BonusData?[] _bonuses = new BonusData?[Count];

    public bool AreEmpty => Array.TrueForAll(_figures, figure => figure is null) && !HasBonus;

    public void Put(FigureData figure, int slot) => (_figures[slot], _bonuses[slot]) = (figure, null);

    public void Put(BonusData bonus, int slot) => (_figures[slot], _bonuses[slot]) = (null, bonus);

    /// <summary>Empties the item's slot. Returns false if it isn't in one.</summary>
    public bool Take(FigureData figure) => Take(_figures, figure);

    /// <inheritdoc cref="Take(FigureData)"/>
    public bool Take(BonusData bonus) => Take(_bonuses, bonus);

    /// <summary>True when nothing in the slots can be used on this field.</summary>
    public bool AreStuck(Field field) =>
        !HasBonus && !Array.Exists(_figures, figure => figure is not null && field.CanPlaceFigure(figure));

    bool HasBonus => Array.Exists(_bonuses, bonus => bonus is not null);

    static bool Take<T>(T?[] slots, T item) where T : class
    {
        var slot = Array.IndexOf(slots, item);
        if (slot < 0) return false;
        slots[slot] = null;
        return true;
    }
}
