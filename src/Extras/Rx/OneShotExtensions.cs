/*
 * Wraps each callback in a handler that first disposes its own subscription and then calls the
 * callback. The subscription is also returned, so the caller can dispose it earlier to cancel the
 * callback.
 */
using Velkor.Framework.Rx;

namespace Velkor.Extras.Rx;

/// <summary>Subscriptions that end after one notification.</summary>
public static class OneShotExtensions
{
    public static IDisposable SubscribeOneShot(this IReadOnlyReactiveTrigger trigger, Action? callback)
    {
        // Declared before the handler, which captures the variable and reads it only when a
        // notification arrives.
        IDisposable? subscription = null;
        return subscription = trigger.Subscribe(() =>
        {
            subscription!.Dispose();
            // A running notification also reaches handlers that have already unsubscribed.
            (var call, callback) = (callback, null);
            call?.Invoke();
        });
    }

    public static IDisposable SubscribeOneShot<T>(this IReadOnlyReactiveEvent<T> source, Action<T>? callback)
    {
        IDisposable? subscription = null;
        return subscription = source.Subscribe(argument =>
        {
            // Unsubscribes first, so the subscription ends even if the callback throws.
            subscription!.Dispose();
            callback?.Invoke(argument);
        });
    }

    public static IDisposable SubscribeOneShot<T1, T2>(this IReadOnlyReactiveEvent<T1, T2> source, Action<T1, T2>? callback)
    {
        IDisposable? subscription = null;
        return subscription = source.Subscribe((first, second) =>
        {
            subscription!.Dispose();
            callback?.Invoke(first, second);
        });
    }
}
