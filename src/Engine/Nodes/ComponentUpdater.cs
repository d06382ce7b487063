using System.Reflection;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Nodes;

/// <summary>
/// Calls OnStart, OnUpdate and OnLateUpdate of the running components that override them, in the order in which they were enabled.
/// </summary>
sealed class ComponentUpdater
{
    static readonly Dictionary<Type, Callbacks> CallbacksOf = [];

    readonly CallList _updates = new(component => component.Update());
    readonly CallList _lateUpdates = new(component => component.LateUpdate());
    readonly Queue<Component> _starts = [];

    public void Add(Component component)
    {
        var callbacks = Find(component.GetType());
        if (callbacks.HasFlag(Callbacks.Start) && !component.IsStarted) _starts.Enqueue(component);
        if (callbacks.HasFlag(Callbacks.Update)) _updates.Add(component);
        if (callbacks.HasFlag(Callbacks.LateUpdate)) _lateUpdates.Add(component);
    }

    public void Remove(Component component)
    {
        var callbacks = Find(component.GetType());
        if (callbacks.HasFlag(Callbacks.Update)) _updates.Remove(component);
        if (callbacks.HasFlag(Callbacks.LateUpdate)) _lateUpdates.Remove(component);
    }

    /// <summary>Adds the components enabled in this frame, which get updates from the next frame on.</summary>
    public void AddNew()
    {
        _updates.AddNew();
        _lateUpdates.AddNew();
    }

    public void Update() => _updates.CallAll();

    public void LateUpdate() => _lateUpdates.CallAll();

    /// <summary>Calls OnStart of new components. Returns true if there were any, because the layout may have changed.</summary>
    public bool Start()
    {
        if (_starts.Count == 0) return false;
        for (var remaining = _starts.Count; remaining > 0; remaining--)
        {
            var component = _starts.Dequeue();
            if (component.IsStarted || !component.IsRunning) continue;
            component.IsStarted = true;
            Guard.Run(component.Start);
        }

        return true;
    }

    static Callbacks Find(Type type)
    {
        if (CallbacksOf.TryGetValue(type, out var callbacks)) return callbacks;
        if (Overrides(type, "OnStart")) callbacks |= Callbacks.Start;
        if (Overrides(type, "OnUpdate")) callbacks |= Callbacks.Update;
        if (Overrides(type, "OnLateUpdate")) callbacks |= Callbacks.LateUpdate;
        return CallbacksOf[type] = callbacks;
    }

    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    [Flags]
    enum Callbacks
    {
        None = 0,
        Start = 1,
        Update = 2,
        LateUpdate = 4,
    }

    sealed class CallList(Action<Component> call)
    {
        readonly List<Component?> _running = [];
        readonly List<Component> _new = [];
        bool _hasGaps;

        public void Add(Component component) => _new.Add(component);

        public void Remove(Component component)
        {
            if (_new.Remove(component)) return;
            var index = _running.IndexOf(component);
            if (index < 0) return;
            _running[index] = null;
            _hasGaps = true;
        }

        public void AddNew()
        {
            if (_hasGaps) _running.RemoveAll(component => component is null);
            _hasGaps = false;
            _running.AddRange(_new);
            _new.Clear();
        }

        public void CallAll()
        {
            for (var i = 0; i < _running.Count; i++)
            {
                if (_running[i] is not { } component) continue;
                try
                {
                    call(component);
                }
                catch (Exception error)
                {
                    Log.Exception(error);
                }
            }
        }
    }
}
