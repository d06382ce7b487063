using System.Diagnostics.CodeAnalysis;

namespace Velkor.Engine.Nodes;

/// <summary>A piece of behaviour or looks carried by a <see cref="Nodes.Node"/>.</summary>
public abstract class Component : IHasNode
{
    Node? _node;
    bool _enabled = true;
    bool _created;

    public Node Node => _node ?? throw new InvalidOperationException($"{GetType().Name} is on no node");

    /// <summary>False once the node was destroyed, and before the component is on a node.</summary>
    public bool IsAlive => _node is { IsAlive: true };

    /// <summary>The component's own switch; it works only while its node is active too.</summary>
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

    /// <summary>Once, when the node enters a scene, also on inactive nodes; the fields are set by then.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first frame that shows the component; the layout is valid.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every frame, from the frame after the one that enabled the component.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    /// <summary>Once, when the node is destroyed, whether or not it was ever active.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>To be called when the component makes its node look different.</summary>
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
        var runs = _enabled && _created && _node is { IsLive: true };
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
