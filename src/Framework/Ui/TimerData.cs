using Velkor.Engine.Reactive;

namespace Velkor.Framework.Ui;

/// <summary>The time when something becomes available again.</summary>
public sealed class TimerData(DateTimeOffset availableTime) : IDisposable
{
    public ObservableValue<DateTimeOffset> AvailableTime { get; } = new(availableTime);

    public void Dispose() => AvailableTime.Dispose();
}
