namespace Velkor.Framework.Async;

/// <summary>Awaits another awaiter until it is disposed.</summary>
public sealed class DisposableAwaiter : AwaiterBase, IDisposableAwaiter
{
    readonly IAwaiter _awaiter;

    public DisposableAwaiter(IAwaiter awaiter)
    {
        ArgumentNullException.ThrowIfNull(awaiter);
        _awaiter = awaiter;
        _awaiter.OnCompleted(Complete);
    }

    public override bool IsCompleted => _awaiter.IsCompleted;
    public void GetResult() => _awaiter.GetResult();
    public IAwaiter GetAwaiter() => IsDisposed ? new ActionAwaiter() : this;
    public void Dispose() => Drop();
}

/// <inheritdoc cref="DisposableAwaiter"/>
public sealed class DisposableAwaiter<T> : AwaiterBase, IDisposableAwaiter<T>
{
    readonly IAwaiter<T> _awaiter;

    public DisposableAwaiter(IAwaiter<T> awaiter)
    {
        ArgumentNullException.ThrowIfNull(awaiter);
        _awaiter = awaiter;
        _awaiter.OnCompleted(Complete);
    }

    public override bool IsCompleted => _awaiter.IsCompleted;
    public T GetResult() => _awaiter.GetResult();
    public IAwaiter<T> GetAwaiter() => IsDisposed ? new ActionAwaiter<T>() : this;
    public void Dispose() => Drop();
}
