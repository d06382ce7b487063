using System.Diagnostics.CodeAnalysis;

namespace Velkor.Engine.Nodes;

/// <summary>A piece of behavior or appearance that is attached to a <see cref="Nodes.Node"/>.</summary>
public abstract class Component : IHasNode
{
    Node? _node;
    bool _enabled = true;
    bool _created;

    public Node Node => _node ?? throw new InvalidOperationException($"{GetType().Name} is on no node");

    /// <summary>True while the component is on a node that hasn't been destroyed.</summary>
    public bool IsAlive => _node is { IsAlive: true };

    /// <summary>Switches the component on or off. It runs only while its node is active as well.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            Redraw();
            Refresh();
        }
    }

    /// <summary>True between <see cref="OnEnabled"/> and <see cref="OnDisabled"/>.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsStarted { get; set; }

    [return: NotNullIfNotNull(nameof(component))]
    public static implicit operator Node?(Component? component) => component?.Node;

    /// <summary>Called once, when the node first enters a scene, even if it is inactive. All properties are set by then.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame that shows the component, when the layout is valid.</summary>
    protected virtual void OnStart() { }

    /// <summary>Called in every frame, beginning with the one after the component was enabled.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    /// <summary>Called once, when the node is destroyed, if it has ever been in a scene.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Call this when the component's appearance has changed.</summary>
    protected void Redraw() => _node?.Redraw();

    /// <summary>Sets a field, and redraws the node if the value has changed.</summary>
    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    /// <summary>Returns this component; throws if the node already has one of this type.</summary>
    private protected T OnlyOne<T>(T? other) where T : Component =>
        other is null ? (T)(Component)this : throw new InvalidOperationException($"{Node} has a {other.GetType().Name} already");

    internal virtual void Attach(Node node)
    {
        if (_node is not null) throw new InvalidOperationException($"{GetType().Name} is on a node already");
        _node = node;
    }

    internal void Create()
    {
        if (_created || !IsAlive) return;
        _created = true;
        Guard.Run(OnCreated);
        Refresh();
    }

    internal void Refresh()
    {
        var runs = _enabled && _created && _node is { IsActiveInScene: true };
        if (runs == IsRunning) return;
        IsRunning = runs;
        if (runs)
        {
            App.Components.Add(this);
            Guard.Run(OnEnabled);
        }
        else
        {
            App.Components.Remove(this);
            Guard.Run(OnDisabled);
        }
    }

    internal void Destroy()
    {
        if (_created) Guard.Run(OnDestroyed);
    }

    internal void Start() => OnStart();

    internal void Update() => OnUpdate();

    internal void LateUpdate() => OnLateUpdate();
}
