using Velkor.Engine;
using Velkor.Engine.Reactive;

namespace Velkor.Framework.Unused.Rx;

public static class ReactiveExtensions
{
    /// <summary>A live view of the items that pass the test.</summary>
    public static ReadOnlyObservableList<T> Where<T>(this ReadOnlyObservableList<T> source, Predicate<T> predicate) =>
        new FilteredReadOnlyReactiveCollection<T>(source, predicate);

    public static IDisposable? DelayedCall(Action? action, float delaySec) => DelayedCall(action, TimeSpan.FromSeconds(delaySec));

    /// <summary>Calls the action after some game time, or at once and without a handle when there is nothing to wait for.</summary>
    public static IDisposable? DelayedCall(Action? action, TimeSpan delay)
    {
        if (delay > TimeSpan.Zero) return App.Clock.Game.After(delay.TotalSeconds, () => action?.Invoke());
        action?.Invoke();
        return null;
    }

    /// <summary>A plain copy of the map that follows additions and removals, for as long as its two subscriptions live.</summary>
    public static (Dictionary<TKey, TValue> Copy, IDisposable Additions, IDisposable Removals) CreateCachedDictionary<TKey, TValue>(
        this ReadOnlyObservableMap<TKey, TValue> reactiveDictionary) where TKey : notnull
    {
        var copy = new Dictionary<TKey, TValue>(reactiveDictionary);
        return (copy,
            reactiveDictionary.ObserveAdd().Subscribe(added => copy[added.Key] = added.Value),
            reactiveDictionary.ObserveRemove().Subscribe(removed => copy.Remove(removed.Key)));
    }
}
