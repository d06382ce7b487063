using System.Numerics;

namespace Velkor.Engine.Nodes;

/// <summary>Loads scenes by name, one at a time.</summary>
public sealed class Scenes
{
    readonly Dictionary<string, Action<Scene>> _builders = [];
    readonly List<Node> _dying = [];
    readonly Scene _kept;

    internal Scenes(Vector2 screenSize)
    {
        Top = new Node("Screen") { Pivot = default, AnchorMin = default, AnchorMax = default, SizeDelta = screenSize };
        Top.Enter(new Scene("Screen", Top));
        _kept = Open("Kept");
        Active = _kept;
    }

    /// <summary>The scene that new nodes should belong to.</summary>
    public Scene Active { get; private set; }

    /// <summary>The node above all scenes.</summary>
    public Node Top { get; }

    /// <summary>Names a scene and says how its nodes are built.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    /// <summary>Loads a scene in place of the last one; nodes given to <see cref="Persist"/> stay.</summary>
    public Task<Scene> Load(string name)
    {
        if (!_builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene named {name}");
        var load = new TaskCompletionSource<Scene>();
        App.Clock.NextFrame(() =>
        {
            Close();
            var scene = Active = Open(name);
            Guard.Run(() => build(scene));
            _kept.Root.BringToFront();
            load.SetResult(scene);
        });
        return load.Task;
    }

    /// <summary>Keeps a node alive when other scenes are loaded. Its world position is preserved if it had a parent.</summary>
    public void Persist(Node node)
    {
        node.SetParent(_kept.Root, keepWorldPosition: node.Parent is not null);
        _kept.Root.BringToFront();
    }

    internal void Destroy(Node node) => _dying.Add(node);

    // Callbacks may destroy more, so the list grows while it is walked.
    internal void DestroyWaiting()
    {
        for (var i = 0; i < _dying.Count; i++) _dying[i].DestroyNow();
        _dying.Clear();
    }

    void Close()
    {
        var scene = Active;
        Active = _kept;
        if (scene != _kept) scene.Root.DestroyNow();
    }

    Scene Open(string name)
    {
        var root = new Node(name) { Pivot = default, AnchorMin = default, AnchorMax = Vector2.One };
        var scene = new Scene(name, root);
        root.SetParent(Top);
        root.Enter(scene);
        return scene;
    }
}
