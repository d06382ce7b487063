namespace Velkor.Zentrix.Progress;

/// <summary>A bonus that runs for a limited time.</summary>
public sealed class Modifier(DateTimeOffset startDateTime) : IDisposable
{
    public ModifierType Type;
    public readonly ObservableValue<uint> Amount = new();
    public readonly ObservableValue<double> DurationInSeconds = new();
    public DateTimeOffset StartedAt = startDateTime.ToLocalTime();
    public readonly ObservableValue<bool> Enabled = new();

    /// <summary>Ends the bonus when its time is over.</summary>
    public IDisposable? Timer;

    public uint Multiply(uint multiplier)
    {
        if (!Enabled.Value) return multiplier;
        return Amount.Value + (multiplier < 2 ? 0 : multiplier);
    }

    public void Dispose()
    {
        Enabled.Dispose();
        DurationInSeconds.Dispose();
    }
}
