using Velkor.Engine.Reactive;

namespace Velkor.Framework.Rx;

/// <summary>An event with an argument. Handlers that subscribe during a notification receive it, too.</summary>
public sealed class ReactiveEvent<T> : IReadOnlyReactiveEvent<T>, IDisposable
{
    SubscriptionList<Action<T>> _subscribers;

    public void Notify(T argument)
    {
        foreach (var callback in _subscribers.IncludingNew()) callback(argument);
    }

    public IDisposable Subscribe(Action<T>? callback) => _subscribers.Add(callback);
    public void Dispose() => _subscribers.Dispose();
}
