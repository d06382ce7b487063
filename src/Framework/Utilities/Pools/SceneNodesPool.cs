using Velkor.Engine.Nodes;

namespace Velkor.Framework.Utilities.Pools;

/// <summary>A pool that is placed in a scene and filled when it is first needed.</summary>
public sealed class SceneNodesPool : Component, IObjectPool<Node>
{
    const int StartSize = 10;

    NodesPool? _pool;

    public required Template<Node> Template { get; init; }

    NodesPool Pool => _pool ??= new(Template, StartSize);

    public Node GetItem() => Pool.GetItem();
    public void ReturnItem(Node item) => Pool.ReturnItem(item);
    public void ReturnItems(Node[] items) => Pool.ReturnItems(items);
}
