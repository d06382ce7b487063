using System.Collections.ObjectModel;

namespace Velkor.Engine.Reactive;

/// <summary>A list that notifies its subscribers after each change.</summary>
public sealed class ObservableList<T> : Collection<T>, IReadOnlyObservableList<T>, IDisposable
{
    SubscriptionList<Action<ItemAdded<T>>> _added;
    SubscriptionList<Action<ItemRemoved<T>>> _removed;
    SubscriptionList<Action<ItemReplaced<T>>> _replaced;
    SubscriptionList<Action<ItemMoved<T>>> _moved;
    SubscriptionList<Action> _reset;
    SubscriptionList<Action<int>> _countChanged;

    public ObservableStream<ItemAdded<T>> ObserveAdd() => new(handler => _added.Add(handler));
    public ObservableStream<ItemRemoved<T>> ObserveRemove() => new(handler => _removed.Add(handler));
    public ObservableStream<ItemReplaced<T>> ObserveReplace() => new(handler => _replaced.Add(handler));
    public ObservableStream<ItemMoved<T>> ObserveMove() => new(handler => _moved.Add(handler));
    public ObservableStream ObserveReset() => new(handler => _reset.Add(handler));

    public ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false) => new(handler =>
    {
        var subscription = _countChanged.Add(handler);
        if (notifyCurrentCount) handler(Count);
        return subscription;
    });

    public void Move(int oldIndex, int newIndex)
    {
        var item = this[oldIndex];
        base.RemoveItem(oldIndex);
        base.InsertItem(newIndex, item);
        _moved.Notify(new(oldIndex, newIndex, item));
    }

    /// <summary>Ends all subscriptions; the items stay.</summary>
    public void Dispose()
    {
        _added.Dispose();
        _removed.Dispose();
        _replaced.Dispose();
        _moved.Dispose();
        _reset.Dispose();
        _countChanged.Dispose();
    }

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        _added.Notify(new(index, item));
        NotifyCount();
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        _removed.Notify(new(index, item));
        NotifyCount();
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        base.SetItem(index, item);
        _replaced.Notify(new(index, old, item));
    }

    protected override void ClearItems()
    {
        var count = Count;
        base.ClearItems();
        foreach (var handler in _reset) handler();
        if (count > 0) NotifyCount();
    }

    void NotifyCount()
    {
        foreach (var handler in _countChanged) handler(Count);
    }
}
