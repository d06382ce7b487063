namespace Velkor.Engine.Reactive;

/// <summary>Things that are disposed together, the latest first.</summary>
public sealed class DisposableGroup : IDisposable
{
    readonly List<IDisposable> _items = new(1);
    bool _isDisposed;

    /// <summary>Takes the item over; a group that was disposed already disposes it at once.</summary>
    public T Add<T>(T item) where T : IDisposable
    {
        if (_isDisposed) item.Dispose();
        else _items.Add(item);
        return item;
    }

    /// <summary>Disposes what the group holds; it can be filled again.</summary>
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
