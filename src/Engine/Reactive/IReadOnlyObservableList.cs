namespace Velkor.Engine.Reactive;

public interface IReadOnlyObservableList<T> : IReadOnlyList<T>
{
    ObservableStream<ItemAdded<T>> ObserveAdd();
    ObservableStream<ItemRemoved<T>> ObserveRemove();
    ObservableStream<ItemReplaced<T>> ObserveReplace();
    ObservableStream<ItemMoved<T>> ObserveMove();
    ObservableStream ObserveReset();
    ObservableStream<int> ObserveCountChanged(bool notifyCurrentCount = false);
}

public readonly record struct ItemAdded<T>(int Index, T Item);
public readonly record struct ItemRemoved<T>(int Index, T Item);
public readonly record struct ItemReplaced<T>(int Index, T OldItem, T NewItem);
public readonly record struct ItemMoved<T>(int OldIndex, int NewIndex, T Item);
