using Velkor.Engine.Reactive;

namespace Velkor.Framework.Ui;

/// <summary>The moment from which something can be used again.</summary>
public sealed class TimerData : IDisposable
{
    public TimerData(long secondsFromUnixEpoch) => UpdateFromUnixEpoch(secondsFromUnixEpoch);

    public ObservableValue<DateTimeOffset> AvailableTime { get; } = new();

    public void UpdateFromUnixEpoch(long secondsFromUnixEpoch) =>
        AvailableTime.Value = DateTimeOffset.FromUnixTimeSeconds(secondsFromUnixEpoch);

    public void Dispose() => AvailableTime.Dispose();
}
