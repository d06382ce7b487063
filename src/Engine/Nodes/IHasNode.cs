namespace Velkor.Engine.Nodes;

/// <summary>A node, or a component that represents its node. Methods that build node trees accept both.</summary>
public interface IHasNode
{
    Node Node { get; }
}
