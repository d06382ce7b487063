using Velkor.Framework.Async;

namespace Velkor.Framework.Lifetime;

/// <summary>The operations an owner awaits: once it is disposed, nothing that awaits one of them goes on.</summary>
struct KeptOperations : IDisposable
{
    HashSet<IDisposableAwaiter>? _pending;
    bool _isDisposed;

    public T Keep<T>(T operation) where T : IDisposableAwaiter
    {
        if (_isDisposed)
        {
            operation.Dispose();
        }
        else if (!operation.IsCompleted)
        {
            var pending = _pending ??= [];
            pending.Add(operation);
            operation.OnCompleted(() => pending.Remove(operation));
        }
        return operation;
    }

    public void Dispose()
    {
        _isDisposed = true;
        if (_pending is null) return;
        foreach (var operation in _pending) operation.Dispose();
        _pending = null;
    }
}
