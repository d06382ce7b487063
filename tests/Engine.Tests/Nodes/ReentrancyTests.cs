/*
 * Compares the callbacks that components receive with the state of their nodes while the tree
 * changes at random. ChangeSomething makes one random change, and the callbacks of a Probe call it
 * again, so changes nest. A Probe follows its callbacks as a small state machine. After a frame
 * the test works out from the tree which state a probe should have and compares the two.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Engine.Tests.Nodes;

/// <summary>Fuzz test: callbacks make random changes to the tree that they are called from.</summary>
public sealed class ReentrancyTests : IDisposable
{
    readonly Headless _game = new();
    /// <summary>
    /// The root comes first. Destroyed nodes stay in the list, so later changes also hit nodes that
    /// are no longer alive.
    /// </summary>
    readonly List<Node> _nodes = [];
    readonly List<Probe> _probes = [];
    Random _random = new(0);
    /// <summary>
    /// The number of ChangeSomething calls in progress. The limit of four ends the recursion
    /// through the callbacks.
    /// </summary>
    int _depth;

    [Theory]
    [InlineData(11), InlineData(53), InlineData(99), InlineData(104), InlineData(386)]
    public void Lifecycle_callbacks_stay_in_order_when_they_change_the_node_tree(int seed)
    {
        // The seed fixes the sequence of choices, so a failure can be repeated as long as the
        // callbacks come in the same order.
        _random = new(seed);
        var root = App.Scenes.Active.Root;
        _nodes.Add(root);
        for (var frame = 0; frame < 300; frame++)
        {
            // In the last 100 frames changes come from the callbacks alone.
            if (frame < 200) ChangeSomething();
            _game.Frame();
            foreach (var probe in _probes)
            {
                var runs = probe.IsAlive && probe.Enabled && probe.Node.ActiveInHierarchy && probe.Node.IsWithin(root);
                var expected = runs ? "running" : probe.IsAlive ? "resting" : "gone";
                // A probe whose OnCreated hasn't run yet is still "new", whatever its node looks
                // like.
                Assert.True(probe.State == expected || probe.State == "new", $"{probe.State} and not {expected} in frame {frame}");
            }
        }
    }

    public void Dispose() => _game.Dispose();

    void ChangeSomething()
    {
        if (_depth > 3) return;
        _depth++;
        var (node, other) = (_nodes[_random.Next(_nodes.Count)], _nodes[_random.Next(_nodes.Count)]);
        var isRoot = node == _nodes[0];
        // If the condition of the chosen case doesn't hold, this call changes nothing.
        switch (_random.Next(8))
        {
            case 0 or 1 when other.IsAlive && _nodes.Count < 200:
                _nodes.Add(new Node { Active = _random.Next(4) > 0 });
                AddProbe(_nodes[^1]);
                _nodes[^1].Parent = other;
                break;
            case 2 when _probes.Count < 400: AddProbe(node); break;
            case 3 when !isRoot: node.Active = !node.Active; break;
            case 4 when node.Get<Probe>() is { } probe: probe.Enabled = !probe.Enabled; break;
            case 5 when !isRoot && _random.Next(5) == 0: node.Destroy(); break;
            // A node can't move below its own descendant, as that would close a circle. One time
            // in four it is detached, after which its probes should rest.
            case 6 when !isRoot && other.IsAlive && !other.IsWithin(node): node.Parent = _random.Next(4) == 0 ? null : other; break;
            case 7: node.SendToBack(); break;
        }

        _depth--;
    }

    void AddProbe(Node node)
    {
        // Probes stay in the list once they are destroyed, so that their final state "gone" is
        // checked too.
        _probes.Add(new(ChangeSomething));
        node.Add(_probes[^1]);
    }

    sealed class Probe(Action callback) : Component
    {
        bool _isStarted;

        public string State { get; private set; } = "new";

        protected override void OnCreated() => ChangeState("new", "resting");
        protected override void OnEnabled() => ChangeState("resting", "running");
        protected override void OnDisabled() => ChangeState("running", "resting");
        protected override void OnDestroyed() => ChangeState("resting", "gone");

        protected override void OnStart()
        {
            if (_isStarted) State = "started twice";
            _isStarted = true;
            callback();
        }

        protected override void OnUpdate()
        {
            if (!_isStarted) State = "updated before the start";
            ChangeState("running", "running");
        }

        void ChangeState(string from, string to)
        {
            // A callback out of order leaves a text such as "running after gone". It matches no
            // later "from", so the error persists until the test reads it. The state is set before
            // the callback, which may trigger further transitions of this probe.
            State = State == from ? to : $"{to} after {State}";
            callback();
        }
    }
}
