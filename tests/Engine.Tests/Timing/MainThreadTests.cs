/*
 * Checks the queue that brings calls to the main thread. Attach makes the thread of the test the
 * main one, Post adds calls from anywhere, and RunPosted runs those that are waiting, as the game
 * would once per frame.
 */
using Velkor.Engine.Logging;
using Velkor.Engine.Timing;

namespace Engine.Tests.Timing;

public class MainThreadTests
{
    readonly List<string> _calls = [];

    [Fact]
    public void Posted_calls_run_in_order_and_newer_ones_wait_for_the_next_frame()
    {
        MainThread.Attach();
        MainThread.Post(() =>
        {
            _calls.Add("first");
            MainThread.Post(() => _calls.Add("next frame"));
        });
        MainThread.Post(state => _calls.Add((string)state!), "second");

        // The call posted during this run must wait, or a call that posts itself again would keep
        // the frame from ending.
        MainThread.RunPosted();
        Assert.Equal(["first", "second"], _calls);

        MainThread.RunPosted();
        Assert.Equal(["first", "second", "next frame"], _calls);
    }

    [Fact]
    public void An_error_is_logged_and_the_other_calls_run()
    {
        void Listen(string message, string stack, LogLevel level) => _calls.Add($"{level} {message}");
        MainThread.Attach();
        MainThread.Post(() => throw new InvalidOperationException("broken"));
        MainThread.Post(() => _calls.Add("still runs"));

        Log.Written += Listen;
        MainThread.RunPosted();
        // The event is static, so a listener left behind would hear the messages of later tests.
        Log.Written -= Listen;

        Assert.Equal(["Exception InvalidOperationException: broken", "still runs"], _calls);
    }

    [Fact]
    public void An_await_resumes_on_the_main_thread()
    {
        MainThread.Attach();
        _ = Work();

        // The rest of Work is posted when the background task ends, so RunPosted has to be
        // repeated until it arrives, for 5 seconds at most.
        Assert.True(SpinWait.SpinUntil(() => { MainThread.RunPosted(); return _calls.Count == 2; }, 5000));
        Assert.Equal(["on main thread: False", "on main thread: True"], _calls);

        async Task Work()
        {
            // Runs on a pool thread, hence the first "False".
            await Task.Run(Note);
            Note();
        }

        void Note() => _calls.Add($"on main thread: {MainThread.IsCurrent}");
    }
}
