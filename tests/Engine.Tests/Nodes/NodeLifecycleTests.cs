/*
 * Checks when components and owned objects hear of changes to their node. A Recorder appends a
 * word to the shared list _calls in its callbacks, and Expect compares that list with the expected
 * words. Calls of Frame drive what doesn't happen at once: the start, the updates and the
 * destruction.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Engine.Tests.Nodes;

public sealed class NodeLifecycleTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _calls = [];

    [Fact]
    public void Components_get_their_lifecycle_callbacks_in_order()
    {
        var node = new Node { Active = false };
        node.Add(new Recorder(_calls));
        node.Parent = App.Scenes.Active.Root;
        Expect("created");

        node.Active = true;
        Expect("enabled");
        _game.Frame();
        // The first frame starts the component but doesn't update it yet; updates begin with the
        // next frame.
        Expect("start");
        _game.Frame();
        Expect("update", "late");

        node.Active = false;
        Expect("disabled");
        node.Active = true;
        _game.Frame();
        // The first frame after enabling it again brings no update either, and OnStart isn't
        // called a second time.
        Expect("enabled");
        _game.Frame();
        Expect("update", "late");

        node.Destroy();
        // Destroy takes effect during the next frame, after that frame's updates. Until then the
        // node counts as alive.
        Assert.True(node.IsAlive);
        _game.Frame();
        Expect("update", "late", "disabled", "destroyed");
        Assert.False(node.IsAlive);
    }

    [Fact]
    public void Inactive_nodes_are_destroyed_with_their_parent()
    {
        var parent = App.Scenes.Active.Root.AddChild();
        var child = parent.AddChild();
        child.Active = false;
        child.Add(new Recorder(_calls));
        parent.Destroy();
        _game.Frame();
        // The child was never active, so there is no "enabled" and therefore no "disabled" to
        // match it.
        Expect("created", "destroyed");
    }

    [Fact]
    public void Loading_a_scene_destroys_the_previous_one_except_for_persisted_nodes()
    {
        App.Scenes.Register("One", scene => scene.Root.AddChild("Old").Add(new Recorder(_calls)));
        App.Scenes.Register("Two", scene => scene.Root.AddChild("New"));
        App.Scenes.Load("One");
        _game.Frame();
        // This node belongs to scene One and would go with it if it weren't persisted.
        var persisted = App.Scenes.Active.Root.AddChild("Kept");
        App.Scenes.Persist(persisted);
        // Drops what Old recorded while its scene was loaded and started, so that the calls caused
        // by the scene change remain.
        _calls.Clear();

        var load = App.Scenes.Load("Two");
        _game.Frame();

        Assert.True(load.IsCompleted);
        Assert.Equal("Two", App.Scenes.Active.Name);
        Assert.True(persisted.IsAlive);
        Expect("disabled", "destroyed");
        // An unregistered name fails in the call of Load itself, not later in a frame.
        Assert.Throws<ArgumentException>(() => { _ = App.Scenes.Load("Three"); });
    }

    [Fact]
    public void A_failing_disposable_or_event_handler_does_not_stop_the_rest()
    {
        var node = App.Scenes.Active.Root.AddChild();
        node.Own(new Disposable(() => _calls.Add("disposed")));
        node.Own(new Disposable(() => throw new InvalidOperationException("It can't be disposed")));
        node.Add(new Recorder(_calls));
        App.Keyboard.Typed += _ => throw new InvalidOperationException("A handler fails");
        // The handler's exception must not come out of Type, or the test would end before the node
        // is destroyed.
        App.Keyboard.Type("a");
        node.Destroy();
        _game.Frame();
        // Owned objects are disposed after the components' OnDestroyed, and the one that throws
        // doesn't keep the other from its turn.
        Expect("created", "enabled", "disabled", "destroyed", "disposed");
    }

    public void Dispose() => _game.Dispose();

    void Expect(params string[] calls)
    {
        // Compares the order as well as the words. Emptying the list afterwards means that the
        // next call sees just what has happened since.
        Assert.Equal(calls, _calls);
        _calls.Clear();
    }

    sealed class Recorder(List<string> calls) : Component
    {
        protected override void OnCreated() => calls.Add("created");
        protected override void OnEnabled() => calls.Add("enabled");
        protected override void OnStart() => calls.Add("start");
        protected override void OnUpdate() => calls.Add("update");
        protected override void OnLateUpdate() => calls.Add("late");
        protected override void OnDisabled() => calls.Add("disabled");
        protected override void OnDestroyed() => calls.Add("destroyed");
    }
}
