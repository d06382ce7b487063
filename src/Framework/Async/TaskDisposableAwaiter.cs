using System.Runtime.CompilerServices;

namespace Velkor.Framework.Async;

/// <summary>Awaits a task until it is disposed; the task itself runs on.</summary>
public sealed class TaskDisposableAwaiter : AwaiterBase, IDisposableAwaiter
{
    readonly TaskAwaiter _awaiter;

    public TaskDisposableAwaiter(Task task)
    {
        _awaiter = task.GetAwaiter();
        _awaiter.OnCompleted(Complete);
    }

    public override bool IsCompleted => _awaiter.IsCompleted;
    public void GetResult() => _awaiter.GetResult();
    public IAwaiter GetAwaiter() => IsDisposed ? new ActionAwaiter() : this;
    public void Dispose() => Drop();
}

/// <inheritdoc cref="TaskDisposableAwaiter"/>
public sealed class TaskDisposableAwaiter<T> : AwaiterBase, IDisposableAwaiter<T>
{
    readonly TaskAwaiter<T> _awaiter;

    public TaskDisposableAwaiter(Task<T> task)
    {
        _awaiter = task.GetAwaiter();
        _awaiter.OnCompleted(Complete);
    }

    public override bool IsCompleted => _awaiter.IsCompleted;
    public T GetResult() => _awaiter.GetResult();
    public IAwaiter<T> GetAwaiter() => IsDisposed ? new ActionAwaiter<T>() : this;
    public void Dispose() => Drop();
}
