namespace Velkor.Framework.Async;

/// <summary>Keeps what waits for an operation and lets it go on, in order, once the operation is done.</summary>
/// <remarks>The list is touched on the main thread only, whichever thread awaits or completes.</remarks>
public abstract class AwaiterBase
{
    Action? _waiting;

    public abstract bool IsCompleted { get; }

    private protected bool IsDisposed { get; private set; }

    public void OnCompleted(Action continuation) => AwaiterExtensions.TryInvokeOnMainThreadOrSchedule(Add, continuation);

    /// <summary>To be called when the operation is done.</summary>
    private protected void Complete() => AwaiterExtensions.TryInvokeOnMainThreadOrSchedule(Continue);

    /// <summary>Gives up what waits now and whatever will: none of it goes on.</summary>
    private protected void Drop()
    {
        IsDisposed = true;
        _waiting = null;
    }

    private protected void ThrowIfPending()
    {
        if (!IsCompleted) throw new InvalidOperationException("operation isn't finished yet");
    }

    void Add(Action continuation)
    {
        if (IsDisposed) return;
        if (IsCompleted) continuation();
        else _waiting += continuation;
    }

    void Continue()
    {
        var waiting = _waiting;
        _waiting = null;
        waiting?.Invoke();
    }
}
