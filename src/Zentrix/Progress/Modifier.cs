namespace Velkor.Zentrix.Progress;

/// <summary>A bonus that runs until its end.</summary>
public sealed record Modifier(ModifierType Type, uint Amount, DateTimeOffset End)
{
    public uint Multiply(uint multiplier)
    {
        if (End <= App.Clock.UtcNow) return multiplier;
        return Amount + (multiplier < 2 ? 0 : multiplier);
    }
}
