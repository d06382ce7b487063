using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>The nodes that are drawn above the scenes, wherever they stand in the tree.</summary>
static class Layers
{
    static readonly List<Node> Nodes = [];

    public static List<Node> All => Nodes;

    public static bool HaveChanged
    {
        get
        {
            foreach (var node in Nodes)
                if (node is { HasChanged: true, IsLive: true }) return true;
            return false;
        }
    }

    public static void Add(Node node)
    {
        var index = Nodes.FindIndex(other => other.Layer > node.Layer);
        Nodes.Insert(index < 0 ? Nodes.Count : index, node);
    }

    public static void Remove(Node node) => Nodes.Remove(node);
}
