using Velkor.Engine.Nodes;

namespace Velkor.Framework.Pools;

/// <summary>Reuses instances of a template, for objects that appear and disappear many times a second. Unused ones are hidden.</summary>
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

    /// <summary>The items in use.</summary>
    public IReadOnlyList<T> Items => _used;

    /// <summary>Returns a free item, or creates one. It is still hidden.</summary>
    public virtual T GetItem()
    {
        if (_free.Count == 0) Create();
        var item = _free[^1];
        _free.RemoveAt(_free.Count - 1);
        _used.Add(item);
        return item;
    }

    /// <summary>Hides the item and makes it available again. Destroyed items are dropped.</summary>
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
