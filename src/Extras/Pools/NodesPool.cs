using Velkor.Engine.Nodes;
using Velkor.Framework.Pools;

namespace Velkor.Extras.Pools;

/// <summary>A pool of nodes, with its own container in the world of <paramref name="place"/>.</summary>
public sealed class NodesPool(Template<Node> template, Node place, int startSize)
    : ObjectPool<Node>(template, place.World.AddChild($"{template.Method.Name}'s Pool"), startSize);
