namespace Velkor.Engine.Reactive;

/// <summary>A group of objects that are disposed together, the latest first.</summary>
public sealed class DisposableGroup : IDisposable
{
    readonly List<IDisposable> _items = new(1);
    bool _isDisposed;

    /// <summary>Adds an item. If the group has already been disposed, the item is disposed at once.</summary>
    public T Add<T>(T item) where T : IDisposable
    {
        if (_isDisposed) item.Dispose();
        else _items.Add(item);
        return item;
    }

    /// <summary>Disposes all items. New ones can be added afterward.</summary>
    public void Clear()
    {
        while (_items.Count > 0)
        {
            var last = _items[^1];
            _items.RemoveAt(_items.Count - 1);
            last.Dispose();
        }
    }

    public void Dispose()
    {
        _isDisposed = true;
        Clear();
    }
}
