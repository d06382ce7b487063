using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Velkor.Engine.Reactive;

/// <summary>An ordered dictionary that notifies its subscribers after each change.</summary>
public sealed class ObservableMap<TKey, TValue> : IReadOnlyObservableMap<TKey, TValue>, IDisposable where TKey : notnull
{
    readonly OrderedDictionary<TKey, TValue> _entries = [];
    SubscriptionList<Action<EntryAdded<TKey, TValue>>> _added;
    SubscriptionList<Action<EntryRemoved<TKey, TValue>>> _removed;
    SubscriptionList<Action<EntryReplaced<TKey, TValue>>> _replaced;
    SubscriptionList<Action> _reset;
    SubscriptionList<Action<int>> _countChanged;

    public int Count => _entries.Count;
    public IEnumerable<TKey> Keys => _entries.Keys;
    public IEnumerable<TValue> Values => _entries.Values;

    /// <summary>Setting adds the key, or replaces its value in place; it notifies even if the value is the same.</summary>
    public TValue this[TKey key]
    {
        get => _entries[key];
        set
        {
            if (!_entries.TryGetValue(key, out var old))
            {
                Add(key, value);
                return;
            }
            _entries[key] = value;
            _replaced.Notify(new(key, old, value));
        }
    }

    public bool ContainsKey(TKey key) => _entries.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _entries.TryGetValue(key, out value);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(TKey key, TValue value)
    {
        _entries.Add(key, value);
        _added.Notify(new(key, value));
        NotifyCount();
    }

    public bool Remove(TKey key)
    {
        if (!_entries.Remove(key, out var value)) return false;
        _removed.Notify(new(key, value));
        NotifyCount();
        return true;
    }

    public void Clear()
    {
        var count = Count;
        _entries.Clear();
        foreach (var handler in _reset) handler();
        if (count > 0) NotifyCount();
    }

    public ObservableStream<EntryAdded<TKey, TValue>> ObserveAdd() => new(handler => _added.Add(handler));
    public ObservableStream<EntryRemoved<TKey, TValue>> ObserveRemove() => new(handler => _removed.Add(handler));
    public ObservableStream<EntryReplaced<TKey, TValue>> ObserveReplace() => new(handler => _replaced.Add(handler));
    public ObservableStream ObserveReset() => new(handler => _reset.Add(handler));

    public ObservableStream<TValue> ObserveSet() => new(handler =>
    {
        var subscriptions = new DisposableGroup();
        subscriptions.Add(_added.Add(added => handler(added.Value)));
        subscriptions.Add(_replaced.Add(replaced => handler(replaced.NewValue)));
        return subscriptions;
    });

    public ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false) => new(handler =>
    {
        var subscription = _countChanged.Add(handler);
        if (notifyCurrentCount) handler(Count);
        return subscription;
    });

    /// <summary>Ends all subscriptions; the entries stay.</summary>
    public void Dispose()
    {
        _added.Dispose();
        _removed.Dispose();
        _replaced.Dispose();
        _reset.Dispose();
        _countChanged.Dispose();
    }

    void NotifyCount()
    {
        foreach (var handler in _countChanged) handler(Count);
    }
}
