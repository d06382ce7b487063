using Velkor.Engine.Nodes;
using Velkor.Framework.Pools;

namespace Velkor.Extras.Pools;

/// <summary>A pool that shows its items when they are taken, and hides them when they are returned.</summary>
public class ViewPool(Template<PoolItem> itemTemplate, Node container, int startSize)
    : ObjectPool<PoolItem>(itemTemplate, container, startSize)
{
    public override PoolItem GetItem()
    {
        var item = base.GetItem();
        item.Show();
        return item;
    }

    public override void ReturnItem(PoolItem item)
    {
        if (item.IsAlive) item.Hide();
        base.ReturnItem(item);
    }
}
