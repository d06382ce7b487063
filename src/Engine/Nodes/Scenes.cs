using System.Numerics;

namespace Velkor.Engine.Nodes;

/// <summary>Loads scenes by name, one at a time.</summary>
public sealed class Scenes
{
    readonly Dictionary<string, Action<Scene>> _builders = [];
    readonly List<Node> _pendingDestruction = [];
    readonly Scene _persistent;

    internal Scenes(Vector2 screenSize)
    {
        Root = new Node("Screen") { Pivot = default, AnchorMin = default, AnchorMax = default, SizeDelta = screenSize };
        Root.Enter(new Scene("Screen", Root));
        _persistent = Open("Kept");
        Active = _persistent;
    }

    /// <summary>The scene that new nodes should belong to.</summary>
    public Scene Active { get; private set; }

    /// <summary>The parent of the root nodes of all scenes.</summary>
    public Node Root { get; }

    /// <summary>Registers a scene by its name, with the function that builds its nodes.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    /// <summary>Replaces the active scene in the next frame. Nodes passed to <see cref="Persist"/> stay.</summary>
    public Task<Scene> Load(string name)
    {
        if (!_builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene named {name}");
        var load = new TaskCompletionSource<Scene>();
        App.Clock.NextFrame(() =>
        {
            Close();
            var scene = Active = Open(name);
            Guard.Run(() => build(scene));
            _persistent.Root.BringToFront();
            load.SetResult(scene);
        });
        return load.Task;
    }

    /// <summary>Keeps a node alive when other scenes are loaded. Its world position is preserved if it had a parent.</summary>
    public void Persist(Node node)
    {
        node.SetParent(_persistent.Root, keepWorldPosition: node.Parent is not null);
        _persistent.Root.BringToFront();
    }

    internal void Destroy(Node node) => _pendingDestruction.Add(node);

    /// <summary>Whether the node will be destroyed at the end of the frame.</summary>
    internal bool IsPendingDestruction(Node node) => _pendingDestruction.Contains(node);

    // Callbacks may destroy more nodes, so the list can grow during the loop.
    internal void DestroyQueued()
    {
        for (var i = 0; i < _pendingDestruction.Count; i++) _pendingDestruction[i].DestroyNow();
        _pendingDestruction.Clear();
    }

    void Close()
    {
        var scene = Active;
        Active = _persistent;
        if (scene != _persistent) scene.Root.DestroyNow();
    }

    Scene Open(string name)
    {
        var root = new Node(name) { Pivot = default, AnchorMin = default, AnchorMax = Vector2.One };
        var scene = new Scene(name, root);
        root.SetParent(Root);
        root.Enter(scene);
        return scene;
    }
}
