namespace Velkor.Zentrix.Look;

/// <summary>How sums of money and gems are written in texts.</summary>
public static class Amounts
{
    /// <summary>"$5" or "$2.50", in gold.</summary>
    public static string Tokens(double tokens) => $"<color=#FFD75E>{Money(tokens)}</color>";

    public static string Money(double tokens) => Money((decimal)tokens);

    public static string Money(decimal amount) => amount == Math.Floor(amount) ? $"${amount:N0}" : $"${amount:N2}";

    /// <summary>The money if there is any, else the gems.</summary>
    public static string Prize(double tokens, uint gems) => tokens > 0 ? Tokens(tokens) : gems > 0 ? Gems(gems) : "";

    /// <summary>A gem and how many there are.</summary>
    public static string Gems(uint gems) => $"{Sprites.Gem}{gems:N0}";
}
