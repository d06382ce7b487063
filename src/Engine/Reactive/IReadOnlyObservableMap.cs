namespace Velkor.Engine.Reactive;

public interface IReadOnlyObservableMap<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>
{
    ObservableStream<EntryAdded<TKey, TValue>> ObserveAdd();
    ObservableStream<EntryRemoved<TKey, TValue>> ObserveRemove();
    ObservableStream<EntryReplaced<TKey, TValue>> ObserveReplace();
    ObservableStream ObserveReset();

    /// <summary>The new value of each added or replaced entry.</summary>
    ObservableStream<TValue> ObserveSet();

    ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false);
}

public readonly record struct EntryAdded<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryRemoved<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryReplaced<TKey, TValue>(TKey Key, TValue OldValue, TValue NewValue);
