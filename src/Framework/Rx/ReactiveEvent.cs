using Velkor.Engine.Reactive;

namespace Velkor.Framework.Rx;

/// <summary>A notification with an argument; it also reaches those who subscribe while it is being delivered.</summary>
public sealed class ReactiveEvent<T> : IReadOnlyReactiveEvent<T>, IDisposable
{
    SubscriptionList<Action<T>> _subscribers;

    public void Notify(T argument)
    {
        foreach (var callback in _subscribers.WithNewcomers()) callback(argument);
    }

    public IDisposable Subscribe(Action<T>? callback) => _subscribers.Add(callback);
    public IDisposable SubscribeOneShot(Action<T>? callback) => _subscribers.Add(callback, once: true);
    public void Dispose() => _subscribers.Dispose();
}

/// <inheritdoc cref="ReactiveEvent{T}"/>
public sealed class ReactiveEvent<T1, T2> : IReadOnlyReactiveEvent<T1, T2>, IDisposable
{
    SubscriptionList<Action<T1, T2>> _subscribers;

    public void Notify(T1 first, T2 second)
    {
        foreach (var callback in _subscribers.WithNewcomers()) callback(first, second);
    }

    public IDisposable Subscribe(Action<T1, T2>? callback) => _subscribers.Add(callback);
    public IDisposable SubscribeOneShot(Action<T1, T2>? callback) => _subscribers.Add(callback, once: true);
    public void Dispose() => _subscribers.Dispose();
}
