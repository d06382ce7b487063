using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;

namespace Velkor.Framework.Lifetime;

/// <summary>Base class for objects with a lifetime that aren't views: disposes everything it owns, the latest first.</summary>
public abstract class BaseDisposable : IDisposable
{
    // Hundreds of instances live at once and most own little, so the lists are created lazily.
    DisposableGroup? _children;
    List<Node>? _attachedNodes;

    public bool IsDisposed { get; private set; }

    /// <summary>Takes ownership of the object and returns it. An owner that is already disposed disposes it immediately.</summary>
    public T Own<T>(T disposable) where T : IDisposable?
    {
        if (disposable is null) return disposable;
        if (ReportIfDisposed()) disposable.Dispose();
        else (_children ??= new()).Add<IDisposable>(disposable);
        return disposable;
    }

    /// <summary>Destroys the component's node when this object is disposed.</summary>
    public T AttachComponent<T>(T component) where T : IHasNode
    {
        if (ReportIfDisposed()) component.Node.Destroy();
        else (_attachedNodes ??= new(1)).Add(component.Node);
        return component;
    }

    /// <summary>
    /// Await this instead of the task. Once this object is disposed, the code after the await never runs, not even <c>finally</c> blocks and
    /// the cleanup of <c>using</c>.
    /// </summary>
    public Task WhileAlive(Task task) => task.While(() => !IsDisposed);

    /// <inheritdoc cref="WhileAlive(Task)"/>
    public Task<T> WhileAlive<T>(Task<T> task) => task.While(() => !IsDisposed);

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        _children?.Dispose();
        try
        {
            OnDispose();
        }
        catch (Exception error)
        {
            Log.Error($"This exception can be ignored. Disposable of {GetType().Name}: {error}");
        }
        _attachedNodes?.ForEach(node => node.Destroy());
        _attachedNodes = null;
    }

    /// <summary>Cleans up what isn't owned through <see cref="Own"/>; everything owned is already disposed.</summary>
    protected virtual void OnDispose() { }

    bool ReportIfDisposed()
    {
        if (IsDisposed) Log.Error($"{GetType().Name} has already Disposed");
        return IsDisposed;
    }
}
