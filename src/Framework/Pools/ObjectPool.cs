using Velkor.Engine.Nodes;

namespace Velkor.Framework.Pools;

/// <summary>Keeps spare copies of a template hidden in a container, for things that come and go many times a second.</summary>
public class ObjectPool<T> : IObjectPool<T> where T : IHasNode
{
    readonly Node _container;
    readonly List<T> _free = [];
    readonly List<T> _used = [];

    public ObjectPool(Template<T> template, Node container, int startSize)
    {
        Template = template;
        _container = container;
        while (_free.Count < startSize) Create();
    }

    public Template<T> Template { get; }

    /// <summary>The items handed out.</summary>
    public IReadOnlyList<T> Items => _used;

    /// <summary>The item that came back last, or a new one; it is still hidden.</summary>
    public virtual T GetItem()
    {
        if (_free.Count == 0) Create();
        var item = _free[^1];
        _free.RemoveAt(_free.Count - 1);
        _used.Add(item);
        return item;
    }

    /// <summary>Takes the item back and hides it; one that was destroyed is dropped.</summary>
    public virtual void ReturnItem(T item)
    {
        _used.Remove(item);
        if (!item.Node.IsAlive) return;
        item.Node.Active = false;
        item.Node.Parent = _container;
        item.Node.Position = default;
        _free.Add(item);
    }

    public void ReturnItems(T[] items)
    {
        foreach (var item in items) ReturnItem(item);
    }

    public void ReturnAllItems() => ReturnItems([.. _used]);

    void Create()
    {
        var item = Template();
        item.Node.Active = false;
        item.Node.Parent = _container;
        _free.Add(item);
    }
}
