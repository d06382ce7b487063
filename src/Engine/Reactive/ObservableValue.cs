namespace Velkor.Engine.Reactive;

/// <summary>A value that notifies its subscribers when it changes.</summary>
public sealed class ObservableValue<T>(T value = default!) : IReadOnlyObservableValue<T>, IDisposable
{
    SubscriptionList<Action<T>> _subscribers;
    T _value = value;
    int _notifications;

    public T Value
    {
        get => _value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(_value, value)) SetAndNotify(value);
        }
    }

    /// <summary>Sets the value, and notifies the subscribers even if it is the same.</summary>
    public void SetAndNotify(T value)
    {
        _value = value;
        var notification = ++_notifications;
        foreach (var handler in _subscribers)
        {
            handler(value);
            // The handler set a newer value, and all subscribers have already been notified of it.
            if (notification != _notifications) return;
        }
    }

    public IDisposable Subscribe(Action<T> handler)
    {
        var subscription = _subscribers.Add(handler);
        handler(_value);
        return subscription;
    }

    public IDisposable SubscribeToChanges(Action<T> handler) => _subscribers.Add(handler);

    /// <summary>Ends all subscriptions; the value can still be read.</summary>
    public void Dispose() => _subscribers.Dispose();
}
