namespace Velkor.Engine.Nodes;

/// <summary>A node of the scene tree, with components and child nodes.</summary>
public sealed partial class Node(string name = "") : IHasNode
{
    readonly List<Node> _children = [];
    readonly List<Component> _components = [];
    List<IDisposable>? _owned;
    Node? _parent;
    bool _active = true;

    public string Name { get; set; } = name;

    public Scene? Scene { get; private set; }

    /// <summary>False after the node has been destroyed.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>In drawing order: the last one is on top.</summary>
    public IReadOnlyList<Node> Children => _children;

    Node IHasNode.Node => this;

    /// <summary>Switches the node on or off. It is visible and runs only while all its ancestors are active as well.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            RefreshActiveInScene();
            _parent?.Redraw();
            _parent?.InvalidateLayout();
        }
    }

    public bool ActiveInHierarchy => _active && (_parent?.ActiveInHierarchy ?? true);

    /// <summary>True while the node is in a scene, and it and all its ancestors are active: its components run.</summary>
    internal bool IsActiveInScene { get; private set; }

    internal List<Node> ChildList => _children;

    internal List<Component> ComponentList => _components;

    public Node? Parent
    {
        get => _parent;
        set => SetParent(value);
    }

    /// <summary>The position among the parent's children.</summary>
    public int Index
    {
        get => _parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (_parent is null || !IsAlive) return;
            _parent._children.Remove(this);
            _parent._children.Insert(Math.Clamp(value, 0, _parent._children.Count), this);
            _parent.ChildrenChanged();
        }
    }

    public void BringToFront() => Index = int.MaxValue;

    public void SendToBack() => Index = 0;

    public void SetParent(Node? parent, bool keepWorldPosition = false)
    {
        if (parent == _parent || !IsAlive) return;
        if (parent is { IsAlive: false }) throw new InvalidOperationException($"{parent.Name} is destroyed");
        if (parent is not null && parent.IsWithin(this)) throw new InvalidOperationException($"{parent.Name} lies within {Name}");

        var position = keepWorldPosition ? WorldPosition : default;
        _parent?._children.Remove(this);
        _parent?.ChildrenChanged();
        _parent = parent;
        parent?._children.Add(this);
        parent?.ChildrenChanged();
        RedrawAll();
        InvalidateSize();
        if (keepWorldPosition) WorldPosition = position;
        Enter(parent?.Scene);
    }

    public bool IsWithin(Node ancestor)
    {
        for (var node = this; node is not null; node = node._parent)
            if (node == ancestor) return true;
        return false;
    }

    /// <summary>Puts a component on the node and returns it.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        _components.Add(component);
        Redraw();
        if (Scene is not null) component.Create();
        return component;
    }

    /// <summary>Adds a child and returns it.</summary>
    public Node AddChild(string name = "") => new(name) { Parent = this };

    /// <summary>Builds the template, adds the result as the last child, and returns it.</summary>
    public T Instantiate<T>(Template<T> template) where T : IHasNode
    {
        var built = template();
        built.Node.SetParent(this);
        return built;
    }

    /// <summary>The first component of this type on the node itself.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T match) return match;
        return null;
    }

    /// <summary>The first component of this type on the node or its descendants, including inactive ones.</summary>
    public T? Find<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.Find<T>() is { } match) return match;
        return null;
    }

    /// <summary>All components of this type on the node and its descendants, including inactive ones, in drawing order.</summary>
    public IEnumerable<T> FindAll<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T match) yield return match;
        foreach (var child in _children)
            foreach (var match in child.FindAll<T>())
                yield return match;
    }

    /// <summary>The nearest component of this type on the node or its ancestors.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node._parent)
            if (node.Get<T>() is { } match) return match;
        return null;
    }

    /// <summary>Disposes the object when the node is destroyed.</summary>
    public void Own(IDisposable disposable)
    {
        if (IsAlive) (_owned ??= []).Add(disposable);
        else disposable.Dispose();
    }

    /// <summary>Destroys the node and its descendants at the end of the frame.</summary>
    public void Destroy() => App.Scenes.Destroy(this);

    public void Destroy(float afterSeconds) => Own(App.Clock.Game.After(afterSeconds, Destroy));

    public override string ToString() => _parent is null ? Name : $"{_parent}/{Name}";

    internal void Enter(Scene? scene)
    {
        SetScene(scene);
        if (scene is not null) CreateComponents();
        RefreshActiveInScene();
    }

    internal void DestroyNow()
    {
        if (!IsAlive) return;
        MarkDead();
        RefreshActiveInScene();
        DestroyComponents();
        _parent?._children.Remove(this);
        _parent?.ChildrenChanged();
        _parent = null;
    }

    void SetScene(Scene? scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in _children) child.SetScene(scene);
    }

    void CreateComponents()
    {
        for (var i = 0; i < _components.Count; i++) _components[i].Create();
        ForEachChild(static child => child.CreateComponents());
    }

    void RefreshActiveInScene()
    {
        var isActive = IsAlive && _active && Scene is not null && (_parent?.IsActiveInScene ?? Scene.Root == this);
        if (isActive == IsActiveInScene) return;
        IsActiveInScene = isActive;
        for (var i = 0; i < _components.Count; i++) _components[i].Refresh();
        ForEachChild(static child => child.RefreshActiveInScene());
    }

    // Callbacks may add, move and remove children. The loop then restarts, which has no effect on children that are already done.
    void ForEachChild(Action<Node> action)
    {
        for (var i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            action(child);
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }

    void MarkDead()
    {
        IsAlive = false;
        foreach (var child in _children) child.MarkDead();
    }

    void DestroyComponents()
    {
        for (var i = 0; i < _components.Count; i++) _components[i].Destroy();
        for (var i = 0; i < _children.Count; i++) _children[i].DestroyComponents();
        if (Layer != 0) Layer = 0;
        DropRecording();
        if (_owned is null) return;
        for (var i = _owned.Count - 1; i >= 0; i--) Guard.Run(_owned[i].Dispose);
        _owned = null;
    }

    void ChildrenChanged()
    {
        _drawOrder = null;
        Redraw();
        InvalidateLayout();
    }
}
