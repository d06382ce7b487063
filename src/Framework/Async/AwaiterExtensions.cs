using Velkor.Engine.Nodes;
using Velkor.Engine.Timing;
using Velkor.Framework.Utilities;

namespace Velkor.Framework.Async;

public static class AwaiterExtensions
{
    /// <summary>The one way back to the main thread: runs the action at once when already there, else posts it.</summary>
    public static void TryInvokeOnMainThreadOrSchedule(Action? action)
    {
        if (action is null) return;
        if (MainThread.IsCurrent) action();
        else MainThread.Post(action);
    }

    public static void TryInvokeOnMainThreadOrSchedule<T>(Action<T>? action, T arg) =>
        TryInvokeOnMainThreadOrSchedule(() => action?.Invoke(arg));

    public static void TryInvokeOnMainThreadOrSchedule<T1, T2>(Action<T1, T2>? action, T1 arg1, T2 arg2) =>
        TryInvokeOnMainThreadOrSchedule(() => action?.Invoke(arg1, arg2));

    public static void TryInvokeOnMainThreadOrSchedule<T1, T2, T3>(Action<T1, T2, T3>? action, T1 arg1, T2 arg2, T3 arg3) =>
        TryInvokeOnMainThreadOrSchedule(() => action?.Invoke(arg1, arg2, arg3));

    /// <summary>Posts the action even from the main thread; its errors go to the given log.</summary>
    public static void ScheduleOnMainThread(Action? action, Debug? log = null) => MainThread.Post(() => action.TryInvoke(log));

    public static IAwaiter GetAwaiter(this EngineOperation operation) => new EngineOperationAwaiter(operation);

    /// <summary>Awaiting a load yields the scene.</summary>
    public static IAwaiter<Scene> GetAwaiter(this SceneLoad load) => new EngineOperationAwaiter<Scene>(load, _ => load.Scene);

    public static TaskDisposableAwaiter AsDisposable(this Task task) => new(task);

    public static TaskDisposableAwaiter<T> AsDisposable<T>(this Task<T> task) => new(task);

    public static DisposableAwaiter AsDisposable(this IAwaiter awaiter) => new(awaiter);

    public static DisposableAwaiter<T> AsDisposable<T>(this IAwaiter<T> awaiter) => new(awaiter);
}
