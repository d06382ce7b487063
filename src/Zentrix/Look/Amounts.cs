namespace Velkor.Zentrix.Look;

/// <summary>Formats amounts of cash and gems for texts.</summary>
public static class Amounts
{
    /// <summary>"$5" or "$2.50", colored gold.</summary>
    public static string Cash(double cash) => $"<color=#FFD75E>{Money(cash)}</color>";

    public static string Money(double cash) => Money((decimal)cash);

    public static string Money(decimal amount) => amount == Math.Floor(amount) ? $"${amount:N0}" : $"${amount:N2}";

    /// <summary>The cash or, if there is none, the gems.</summary>
    public static string Prize(double cash, uint gems) => cash > 0 ? Cash(cash) : gems > 0 ? Gems(gems) : "";

    /// <summary>A gem icon and the amount.</summary>
    public static string Gems(uint gems) => $"{Sprites.Gem}{gems:N0}";
}
