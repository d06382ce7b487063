namespace Velkor.Framework.Rx;

/// <summary>A signal without arguments; it reaches exactly those who were subscribed when it was given.</summary>
public sealed class ReactiveTrigger : IReadOnlyReactiveTrigger, IDisposable
{
    // A delegate never changes: subscribing and unsubscribing make a new one, and a running signal keeps the old.
    Action? _subscribers;
    bool _isDisposed;

    public void Notify()
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        _subscribers?.Invoke();
    }

    public IDisposable Subscribe(Action? callback) => Add(new Subscription(this, callback, once: false));

    public IDisposable SubscribeOneShot(Action? callback) => Add(new Subscription(this, callback, once: true));

    public void Dispose()
    {
        _isDisposed = true;
        _subscribers = null;
    }

    Subscription Add(Subscription subscription)
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        _subscribers += subscription.Call;
        return subscription;
    }

    sealed class Subscription(ReactiveTrigger trigger, Action? callback, bool once) : IDisposable
    {
        Action? _callback = callback;

        public void Call()
        {
            var callback = _callback;
            if (once)
            {
                _callback = null;
                Dispose();
            }
            callback?.Invoke();
        }

        public void Dispose() => trigger._subscribers -= Call;
    }
}
