/*
 * Calls handlers in subscription order, skipping any added during the call.
 */
namespace Velkor.Engine.Reactive;

static class SubscriptionListExtensions
{
    public static void Notify<T>(this SubscriptionList<Action<T>> subscribers, T argument)
    {
        foreach (var handler in subscribers) handler(argument);
    }
}
