namespace Velkor.Zentrix.Progress;

/// <summary>A bonus that runs for a limited time.</summary>
public sealed class Modifier(DateTimeOffset startDateTime) : IDisposable
{
    public ModifierType type;
    public readonly ObservableValue<uint> amount = new();
    public readonly ObservableValue<double> durationInSeconds = new();
    public DateTimeOffset startDateTime = startDateTime.ToLocalTime();
    public readonly ObservableValue<bool> enabled = new();

    /// <summary>Ends the bonus when its time is over.</summary>
    public IDisposable? timer;

    public uint Multiply(uint multiplier)
    {
        if (!enabled.Value) return multiplier;
        return amount.Value + (multiplier < 2 ? 0 : multiplier);
    }

    public void Dispose()
    {
        enabled.Dispose();
        durationInSeconds.Dispose();
    }
}
