namespace Velkor.Framework.Pools;

/// <summary>An object pool. The caller owns an item until it is returned.</summary>
public interface IObjectPool<T>
{
    T GetItem();
    void ReturnItem(T item);
    void ReturnItems(T[] items);
}
