namespace Velkor.Engine.Nodes;

/// <summary>A node, or a component that stands for its node: both fit where a tree is put together.</summary>
public interface IHasNode
{
    Node Node { get; }
}
