using System.Collections.Concurrent;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Timing;

/// <summary>Brings work back to the thread that runs the frames; awaits that began there resume there too.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<(Action<object?> Action, object? State)> _posted = new();
    static readonly AutoResetEvent _hasPosted = new(false);
    static Thread? _thread;

    public static bool IsCurrent => Thread.CurrentThread == _thread;

    /// <summary>Makes the calling thread the main one and forgets what was posted for an earlier one.</summary>
    public static void Attach()
    {
        _posted.Clear();
        _thread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(new Context());
    }

    /// <summary>At once when already there, else as soon as its turn comes.</summary>
    public static void Run(Action action)
    {
        if (IsCurrent) action();
        else Post(action);
    }

    public static void Post(Action action) => Post(static state => ((Action)state!)(), action);

    public static void Post(Action<object?> action, object? state)
    {
        _posted.Enqueue((action, state));
        _hasPosted.Set();
    }

    /// <summary>Sleeps until something is posted; false when nothing was for so long.</summary>
    internal static bool WaitForPosted(int milliseconds) => _hasPosted.WaitOne(milliseconds);

    /// <summary>Runs what was posted before this call; what these calls post waits for the next one.</summary>
    public static void RunPosted()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var call); left--)
        {
            try
            {
                call.Action(call.State);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => MainThread.Post(callback.Invoke, state);

        public override void Send(SendOrPostCallback callback, object? state) =>
            throw new NotSupportedException("Nobody waits for the main thread: post instead");
    }
}
