/*
 * Tests the base class for objects that own other disposables and nodes and release them together.
 * Owner's OnDispose and the global log write to the same list, _calls, so the assertions can check
 * the order of clean-up steps and log messages against each other. Dispose removes the log
 * listener, which would otherwise outlive the test.
 */
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Framework.Lifetime;

namespace Framework.Tests.Lifetime;

public sealed class BaseDisposableTests : IDisposable
{
    readonly Owner _owner;
    readonly List<string> _calls = [];

    public BaseDisposableTests()
    {
        _owner = new Owner(_calls);
        Log.Written += Listen;
    }

    [Fact]
    public void Disposes_the_latest_first_then_cleans_up_then_destroys_its_nodes()
    {
        using var game = new Headless();
        var node = _owner.AttachComponent(App.Scenes.Active.Root.AddChild());
        foreach (var name in new[] { "A", "B", "C" }) _owner.Own(new Owner(_calls, name));
        // A null is accepted and leaves no trace in the calls below.
        _owner.Own<IDisposable?>(null);
        // The exception from OnDispose must not escape from Dispose. It is logged as the fifth
        // entry, and the attached node is destroyed all the same.
        _owner.FailsToCleanUp = true;

        _owner.Dispose();
        // The second call must do nothing, which the count of five entries proves.
        _owner.Dispose();
        game.Frame();

        Assert.Equal(["C", "B", "A", "owner"], _calls[..4]);
        Assert.StartsWith("This exception can be ignored. Disposable of Owner: System.InvalidOperationException", _calls[4]);
        Assert.Equal(5, _calls.Count);
        Assert.False(node.IsAlive);
    }

    [Fact]
    public void Objects_added_after_disposal_are_disposed_at_once()
    {
        using var game = new Headless();
        _owner.Dispose();
        // This removes the "owner" entry of the disposal above, so that only the late additions
        // are compared.
        _calls.Clear();

        // A late object is not kept: a message with the owner's type name is logged first, then
        // the object is disposed. A late node gets the same message and is gone after the frame.
        _owner.Own(new Owner(_calls, "leftover"));
        var node = _owner.AttachComponent(App.Scenes.Active.Root.AddChild());
        game.Frame();
        Assert.Equal(["Owner has already Disposed", "leftover", "Owner has already Disposed"], _calls);
        Assert.False(node.IsAlive);
    }

    /// <summary>
    /// If the owner is disposed, the awaiting method is never resumed, so even its finally block
    /// does not run. Code that awaits WhileAlive must not rely on finally for its clean-up.
    /// </summary>
    [Theory]
    [InlineData("while it waits")]
    [InlineData("before it waits")]
    [InlineData("never")]
    public void Code_awaiting_WhileAlive_resumes_only_while_the_owner_is_alive(string disposed)
    {
        using var game = new Headless();
        var source = new TaskCompletionSource<string>();
        if (disposed == "before it waits")
        {
            // Here the task has its result before the wait begins, and the disposed owner must
            // hold it back even so.
            source.SetResult("result");
            _owner.Dispose();
        }
        Wait();
        if (disposed == "while it waits") _owner.Dispose();
        // TrySetResult is needed because one case has set the result already; SetResult would
        // throw.
        source.TrySetResult("result");
        game.Frame();

        // The list may also hold "owner" and log messages, so the test looks for single entries
        // rather than comparing the whole list.
        Assert.Equal(disposed == "never", _calls.Contains("result"));
        Assert.Equal(disposed == "never", _calls.Contains("finally"));

        async void Wait()
        {
            try
            {
                _calls.Add(await _owner.WhileAlive(source.Task));
            }
            finally
            {
                _calls.Add("finally");
            }
        }
    }

    public void Dispose() => Log.Written -= Listen;

    void Listen(string message, string stack, LogLevel level) => _calls.Add(message);

    sealed class Owner(List<string> calls, string name = "owner") : BaseDisposable
    {
        public bool FailsToCleanUp { get; set; }

        protected override void OnDispose()
        {
            calls.Add(name);
            if (FailsToCleanUp) throw new InvalidOperationException();
        }
    }
}
