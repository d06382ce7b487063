namespace Velkor.Framework.Pools;

/// <summary>Hands out items and takes them back; whoever has one owns it until then.</summary>
public interface IObjectPool<T>
{
    T GetItem();
    void ReturnItem(T item);
    void ReturnItems(T[] items);
}
