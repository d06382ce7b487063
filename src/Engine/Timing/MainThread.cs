using System.Collections.Concurrent;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Timing;

/// <summary>Dispatches work to the main thread, which runs the frames. Code that awaits there also resumes there.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<(Action<object?> Action, object? State)> Posted = new();
    static readonly AutoResetEvent HasPosted = new(false);
    static Thread? _thread;

    public static bool IsCurrent => Thread.CurrentThread == _thread;

    /// <summary>Makes the calling thread the main thread, and discards callbacks that were posted to the previous one.</summary>
    public static void Attach()
    {
        Posted.Clear();
        _thread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(new Context());
    }

    /// <summary>Runs the action at once when called on the main thread, and otherwise posts it there.</summary>
    public static void Run(Action action)
    {
        if (IsCurrent) action();
        else Post(action);
    }

    public static void Post(Action action) => Post(static state => ((Action)state!)(), action);

    public static void Post(Action<object?> action, object? state)
    {
        Posted.Enqueue((action, state));
        HasPosted.Set();
    }

    /// <summary>Blocks until something is posted; returns false on a timeout.</summary>
    internal static bool WaitForPosted(int milliseconds) => HasPosted.WaitOne(milliseconds);

    /// <summary>Runs the actions posted so far. Those that they post wait for the next call.</summary>
    public static void RunPosted()
    {
        for (var remaining = Posted.Count; remaining > 0 && Posted.TryDequeue(out var call); remaining--)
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
