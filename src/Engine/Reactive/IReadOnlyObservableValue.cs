namespace Velkor.Engine.Reactive;

public interface IReadOnlyObservableValue<out T>
{
    T Value { get; }

    /// <summary>Calls the handler at once with the current value, and then after each change.</summary>
    IDisposable Subscribe(Action<T> handler);

    /// <summary>Calls the handler only after changes, not with the current value.</summary>
    IDisposable SubscribeToChanges(Action<T> handler);
}
