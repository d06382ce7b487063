namespace Velkor.Zentrix.Progress;

/// <summary>A temporary bonus.</summary>
public sealed record Modifier(ModifierType Type, uint Amount, DateTimeOffset End)
{
    /// <summary>Adds the bonus to a medal multiplier, unless it has expired. A multiplier of 1 counts as none.</summary>
    public uint ApplyTo(uint multiplier)
    {
        if (End <= App.Clock.UtcNow) return multiplier;
        return Amount + (multiplier < 2 ? 0 : multiplier);
    }
}
