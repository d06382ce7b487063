using Velkor.Engine.Nodes;
using Velkor.Framework.Pools;

namespace Velkor.Extras.Pools;

/// <summary>A pool in the same world as its node, created on first use.</summary>
public sealed class SceneNodesPool : Component, IObjectPool<Node>
{
    const int StartSize = 10;

    NodesPool? _pool;

    public required Template<Node> Template { get; init; }

    NodesPool Pool => _pool ??= new(Template, Node, StartSize);

    public Node GetItem() => Pool.GetItem();
    public void ReturnItem(Node item) => Pool.ReturnItem(item);
    public void ReturnItems(Node[] items) => Pool.ReturnItems(items);
}
