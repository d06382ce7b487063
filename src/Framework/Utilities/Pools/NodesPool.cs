using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Velkor.Framework.Utilities.Pools;

/// <summary>A pool of plain nodes with a container of its own in the active scene.</summary>
public sealed class NodesPool(Template<Node> template, int startSize)
    : ObjectPool<Node>(template, App.Scenes.Active.Root.AddChild($"{template.Method.Name}'s Pool"), startSize);
