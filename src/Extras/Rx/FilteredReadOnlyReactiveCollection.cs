using System.Collections;
using Velkor.Engine.Reactive;

namespace Velkor.Extras.Rx;

/// <summary>A filtered view of a list. Each read applies the filter again, so the view also reflects changes inside the items.</summary>
public sealed class FilteredReadOnlyReactiveCollection<T> : IReadOnlyObservableList<T>
{
    readonly IReadOnlyObservableList<T> _source;
    readonly Predicate<T> _filterPredicate;

    public FilteredReadOnlyReactiveCollection(IReadOnlyObservableList<T> source, Predicate<T> filterPredicate)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(filterPredicate);
        _source = source;
        _filterPredicate = filterPredicate;
    }

    public int Count => _source.Count(item => _filterPredicate(item));

    public T this[int index] => throw new InvalidOperationException("Index operation don't support for dynamic filter.");

    /// <summary>Reports the item's index in the source list, not in this view.</summary>
    public ObservableStream<ItemAdded<T>> ObserveAdd() => Filter(_source.ObserveAdd(), added => added.Item);

    /// <inheritdoc cref="ObserveAdd"/>
    public ObservableStream<ItemRemoved<T>> ObserveRemove() => Filter(_source.ObserveRemove(), removed => removed.Item);

    /// <inheritdoc cref="ObserveAdd"/>
    public ObservableStream<ItemMoved<T>> ObserveMove() => Filter(_source.ObserveMove(), moved => moved.Item);

    public ObservableStream<ItemReplaced<T>> ObserveReplace() =>
        throw new InvalidOperationException("Observe of replace operation don't support for dynamic filter.");

    public ObservableStream ObserveReset() => _source.ObserveReset();

    public ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false) =>
        throw new InvalidOperationException("Observe of count changed operation don't support for dynamic filter.");

    // Our own Where extension would call this method again, in an endless recursion.
    public IEnumerator<T> GetEnumerator() => Enumerable.Where(_source, item => _filterPredicate(item)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    ObservableStream<TChange> Filter<TChange>(ObservableStream<TChange> changes, Func<TChange, T> itemOf) =>
        new(handler => changes.Subscribe(change =>
        {
            if (_filterPredicate(itemOf(change))) handler(change);
        }));
}
