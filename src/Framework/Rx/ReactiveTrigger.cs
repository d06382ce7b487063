namespace Velkor.Framework.Rx;

/// <summary>An event without arguments. A notification reaches exactly the handlers that were subscribed when it began.</summary>
public sealed class ReactiveTrigger : IReadOnlyReactiveTrigger, IDisposable
{
    // Delegates are immutable, so a running notification keeps the subscribers that it started with.
    Action? _subscribers;
    bool _isDisposed;

    public void Notify()
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        _subscribers?.Invoke();
    }

    public IDisposable Subscribe(Action? callback)
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        var subscription = new Subscription(this, callback);
        _subscribers += subscription.Call;
        return subscription;
    }

    public void Dispose()
    {
        _isDisposed = true;
        _subscribers = null;
    }

    // One object per subscription, so that disposing it twice doesn't end another one with the same callback.
    sealed class Subscription(ReactiveTrigger trigger, Action? callback) : IDisposable
    {
        public void Call() => callback?.Invoke();

        public void Dispose() => trigger._subscribers -= Call;
    }
}
