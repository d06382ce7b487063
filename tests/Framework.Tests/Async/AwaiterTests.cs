/*
 * Tests awaiters whose continuations run on the main thread and can be dropped by disposal. A task
 * is completed by hand, on the test's thread or on a worker, and a headless frame then gives
 * waiting calls their chance to run. The shared list _calls records what ran and in which order,
 * so an empty list proves that a continuation was held back or dropped.
 */
using Velkor.Engine;
using Velkor.Engine.Timing;
using Velkor.Framework.Async;

namespace Framework.Tests.Async;

public sealed class AwaiterTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _calls = [];

    [Fact]
    public void What_waits_goes_on_once_and_in_order()
    {
        var source = new TaskCompletionSource<int>();
        var awaiter = source.Task.AsDisposable();
        awaiter.OnCompleted(() => _calls.Add("first"));
        awaiter.OnCompleted(() => _calls.Add("second"));
        Assert.Empty(_calls);

        source.SetResult(5);
        _game.Frame();
        // The task has ended by now, so this callback runs at once; no further frame follows
        // before the assertion.
        awaiter.OnCompleted(() => _calls.Add("late"));

        Assert.Equal(["first", "second", "late"], _calls);
        Assert.Equal(5, awaiter.GetResult());
    }

    [Fact]
    public void A_disposed_awaiter_drops_what_waits_though_its_task_ends()
    {
        var source = new TaskCompletionSource();
        var awaiter = source.Task.AsDisposable();
        awaiter.OnCompleted(() => _calls.Add("before"));
        awaiter.Dispose();
        // Disposing twice must be harmless, and a callback registered afterwards is dropped like
        // the earlier one.
        awaiter.Dispose();
        awaiter.OnCompleted(() => _calls.Add("after"));

        source.SetResult();
        _game.Frame();

        Assert.True(awaiter.IsCompleted);
        Assert.Empty(_calls);
    }

    [Fact]
    public void Disposal_wins_although_a_worker_has_completed_the_task()
    {
        var source = new TaskCompletionSource();
        var awaiter = source.Task.AsDisposable();
        awaiter.OnCompleted(() => _calls.Add("too late"));

        // RunOnWorker returns only when the worker has ended, so the task is complete before
        // Dispose is called. The callback still waits for a frame of the main thread, which is why
        // disposal can cancel it.
        RunOnWorker(source.SetResult);
        awaiter.Dispose();
        _game.Frame();

        Assert.Empty(_calls);
    }

    [Fact]
    public void A_call_from_a_worker_waits_for_the_main_thread()
    {
        // The parameter types are written out so that the compiler can infer the generic
        // arguments. The call must not run on the worker; it is queued for the next frame.
        RunOnWorker(() => AwaiterExtensions.TryInvokeOnMainThreadOrSchedule(
            (int number, string text) => _calls.Add($"{number} {text} {MainThread.IsCurrent}"), 1, "one"));
        Assert.Empty(_calls);

        _game.Frame();
        Assert.Equal(["1 one True"], _calls);
    }

    [Fact]
    public void A_scene_load_yields_the_scene()
    {
        App.Scenes.Register("Main", scene => scene.Root.AddChild("Menu"));
        Load();
        // Asking for the result before the scene is loaded throws instead of blocking. Blocking
        // here would hold up the thread that has to run the frame.
        Assert.Throws<InvalidOperationException>(() => App.Scenes.Load("Main").GetAwaiter().GetResult());

        _game.Frame();
        Assert.Equal(["Main"], _calls);

        // An async void method returns at its first await, so the test goes on and the name is
        // added during the frame.
        async void Load() => _calls.Add((await App.Scenes.Load("Main")).Name);
    }

    [Fact]
    public void The_first_value_completes_an_awaiter_by_hand()
    {
        var awaiter = new ActionAwaiter<int>();
        Assert.Throws<InvalidOperationException>(() => awaiter.GetResult());

        // The first value completes the awaiter; the 7 that follows is ignored and does not throw.
        awaiter.Continue(5);
        awaiter.Continue(7);

        Assert.Equal(5, awaiter.GetResult());
    }

    public void Dispose() => _game.Dispose();

    static void RunOnWorker(Action action)
    {
        var worker = new Thread(() => action());
        worker.Start();
        // Join makes the order of events fixed. An exception thrown on the worker would not reach
        // the test but end the process, so assertions belong on the calling thread.
        worker.Join();
    }
}
