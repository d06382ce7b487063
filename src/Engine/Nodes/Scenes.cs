using System.Numerics;

namespace Velkor.Engine.Nodes;

/// <summary>Loads and unloads scenes by name; later ones lie above earlier ones.</summary>
public sealed class Scenes
{
    readonly Dictionary<string, Action<Scene>> _builders = [];
    readonly List<Scene> _loaded = [];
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

    public IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>The node above all scenes.</summary>
    public Node Top { get; }

    /// <summary>Names a scene and says how its nodes are built.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    /// <summary>Loads a scene in place of all others; nodes given to <see cref="Keep"/> stay.</summary>
    public Task<Scene> Load(string name) => Load(name, replace: true);

    /// <summary>Loads a scene above those that are there.</summary>
    public Task<Scene> LoadBeside(string name) => Load(name, replace: false);

    /// <summary>Ends once the scene is gone.</summary>
    public Task Unload(Scene scene)
    {
        if (!_loaded.Remove(scene)) throw new ArgumentException($"The scene {scene.Name} isn't loaded");
        if (Active == scene) Active = _loaded.LastOrDefault() ?? _kept;
        scene.Root.Destroy();
        return App.Clock.Unscaled.Delay();
    }

    public void Activate(Scene scene) => Active = scene;

    /// <summary>Lets a node survive the loading of other scenes. It stays where it is, if it was anywhere yet.</summary>
    public void Keep(Node node)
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

    Task<Scene> Load(string name, bool replace)
    {
        if (!_builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene named {name}");
        var load = new TaskCompletionSource<Scene>();
        App.Clock.NextFrame(() =>
        {
            if (replace) CloseAll();
            var scene = Open(name);
            _loaded.Add(scene);
            if (replace) Active = scene;
            Guard.Run(() => build(scene));
            _kept.Root.BringToFront();
            load.SetResult(scene);
        });
        return load.Task;
    }

    void CloseAll()
    {
        var closed = _loaded.ToArray();
        _loaded.Clear();
        Active = _kept;
        foreach (var scene in closed) scene.Root.DestroyNow();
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
