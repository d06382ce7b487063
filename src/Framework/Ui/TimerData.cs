using Velkor.Engine.Reactive;

namespace Velkor.Framework.Ui;

/// <summary>The moment from which something can be used again.</summary>
public sealed class TimerData(DateTimeOffset availableTime) : IDisposable
{
    public ObservableValue<DateTimeOffset> AvailableTime { get; } = new(availableTime);

    public void Dispose() => AvailableTime.Dispose();
}
