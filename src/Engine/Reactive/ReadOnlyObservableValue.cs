namespace Velkor.Engine.Reactive;

public interface ReadOnlyObservableValue<out T>
{
    T Value { get; }

    /// <summary>Hands over the current value at once, then each change.</summary>
    IDisposable Subscribe(Action<T> handler);

    /// <summary>Hands over changes only, from the next one on.</summary>
    IDisposable SubscribeToChanges(Action<T> handler);
}
