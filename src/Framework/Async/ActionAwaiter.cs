namespace Velkor.Framework.Async;

/// <summary>An awaiter that is completed by hand.</summary>
public sealed class ActionAwaiter : AwaiterBase, IAwaiter
{
    bool _isCompleted;

    public override bool IsCompleted => _isCompleted;
    public void GetResult() => ThrowIfPending();
    public IAwaiter GetAwaiter() => this;

    public void Continue()
    {
        if (_isCompleted) return;
        _isCompleted = true;
        Complete();
    }
}

/// <summary>An awaiter that is completed by hand with a value; the first one counts.</summary>
public sealed class ActionAwaiter<T> : AwaiterBase, IAwaiter<T>
{
    T _arg = default!;
    bool _isCompleted;

    public override bool IsCompleted => _isCompleted;
    public IAwaiter<T> GetAwaiter() => this;

    public T GetResult()
    {
        ThrowIfPending();
        return _arg;
    }

    public void Continue(T arg)
    {
        if (_isCompleted) return;
        _arg = arg;
        _isCompleted = true;
        Complete();
    }
}
