namespace Velkor.Engine.Reactive;

/// <summary>An observable map for those who only read and follow it.</summary>
public interface ReadOnlyObservableMap<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>
{
    ObservableStream<EntryAdded<TKey, TValue>> ObserveAdd();
    ObservableStream<EntryRemoved<TKey, TValue>> ObserveRemove();
    ObservableStream<EntryReplaced<TKey, TValue>> ObserveReplace();
    ObservableStream ObserveReset();

    /// <summary>The values that are added or put in the place of others.</summary>
    ObservableStream<TValue> ObserveSet();

    ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false);
}

public readonly record struct EntryAdded<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryRemoved<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryReplaced<TKey, TValue>(TKey Key, TValue OldValue, TValue NewValue);
