using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Framework.Async;

namespace Velkor.Framework.Lifetime;

/// <summary>The base of every object with a lifetime that isn't a view: what it created goes when it goes, the latest first.</summary>
public abstract class BaseDisposable : IDisposable
{
    // Hundreds of these live at once and most own little, so the lists come with the first need.
    DisposableGroup? _children;
    List<Node>? _attachedNodes;
    KeptOperations _operations;

    public bool IsDisposed { get; private set; }

    /// <summary>Takes ownership and returns the object; a disposed owner refuses it, and the result is empty.</summary>
    public T AddUnsafe<T>(T disposable) where T : IDisposable?
    {
        if (Refuses()) return default!;
        if (disposable is not null) (_children ??= new()).Add<IDisposable>(disposable);
        return disposable;
    }

    /// <summary>Lets the component's node be destroyed with this object; the result is empty when there is nothing to attach.</summary>
    public T AttachComponent<T>(T component) where T : IHasNode
    {
        if (Refuses() || !component.Node.IsAlive) return default!;
        (_attachedNodes ??= new(1)).Add(component.Node);
        return component;
    }

    /// <summary>To be awaited in place of the task: what awaits it never goes on once this object is disposed.</summary>
    public IAwaiter KeepOperation(Task task) => Keep(task.AsDisposable());

    /// <inheritdoc cref="KeepOperation(Task)"/>
    public IAwaiter<T> KeepOperation<T>(Task<T> task) => Keep(task.AsDisposable());

    /// <inheritdoc cref="KeepOperation(Task)"/>
    public IAwaiter KeepOperation(IAwaiter awaiter) => Keep(awaiter.AsDisposable());

    /// <inheritdoc cref="KeepOperation(Task)"/>
    public IAwaiter<T> KeepOperation<T>(IAwaiter<T> awaiter) => Keep(awaiter.AsDisposable());

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        _operations.Dispose();
        _children?.Dispose();
        try
        {
            OnDispose();
        }
        catch (Exception error)
        {
            Debug.LogError($"This exception can be ignored. Disposable of {GetType().Name}: {error}");
        }
        _attachedNodes?.ForEach(node => node.Destroy());
        _attachedNodes = null;
    }

    /// <summary>For what isn't owned through <see cref="AddUnsafe"/>, which is disposed by now.</summary>
    protected virtual void OnDispose() { }

    T Keep<T>(T operation) where T : IDisposableAwaiter
    {
        Refuses();
        return _operations.Keep(operation);
    }

    bool Refuses()
    {
        if (IsDisposed) Debug.LogError($"{GetType().Name} has already Disposed");
        return IsDisposed;
    }
}
