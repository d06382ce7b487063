using Velkor.Engine;
using Velkor.Engine.Reactive;

namespace Velkor.Extras.Rx;

public static class ReactiveExtensions
{
    /// <summary>Returns a live, filtered view of the list.</summary>
    public static IReadOnlyObservableList<T> Where<T>(this IReadOnlyObservableList<T> source, Predicate<T> predicate) =>
        new FilteredReadOnlyReactiveCollection<T>(source, predicate);

    public static IDisposable? DelayedCall(Action? action, float delaySec) => DelayedCall(action, TimeSpan.FromSeconds(delaySec));

    /// <summary>Calls the action after a delay in game time. Without a delay, calls it immediately and returns null.</summary>
    public static IDisposable? DelayedCall(Action? action, TimeSpan delay)
    {
        if (delay > TimeSpan.Zero) return App.Clock.Game.After(delay.TotalSeconds, () => action?.Invoke());
        action?.Invoke();
        return null;
    }

    /// <summary>Returns a copy of the map. It follows additions and removals until the returned subscriptions are disposed.</summary>
    public static (Dictionary<TKey, TValue> Copy, IDisposable Additions, IDisposable Removals) CreateCachedDictionary<TKey, TValue>(
        this IReadOnlyObservableMap<TKey, TValue> reactiveDictionary) where TKey : notnull
    {
        var copy = new Dictionary<TKey, TValue>(reactiveDictionary);
        return (copy,
            reactiveDictionary.ObserveAdd().Subscribe(added => copy[added.Key] = added.Value),
            reactiveDictionary.ObserveRemove().Subscribe(removed => copy.Remove(removed.Key)));
    }
}
