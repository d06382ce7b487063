using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>The nodes that are drawn above the scenes, wherever they are in the tree.</summary>
static class Layers
{
    static readonly List<Node> Nodes = [];

    // The nodes of the last frame and their transforms. If the page that contains a node is hidden behind another one, only this list shows
    // that the node has moved or was removed.
    static readonly List<(Node Node, Matrix3x2 Transform)> Drawn = [];

    public static List<Node> All => Nodes;

    public static bool HaveChanged
    {
        get
        {
            var index = 0;
            foreach (var node in Nodes)
            {
                if (!node.IsActiveInScene) continue;
                if (node.HasChanged || index == Drawn.Count || Drawn[index] != (node, node.ToScreen)) return true;
                index++;
            }

            return index < Drawn.Count;
        }
    }

    public static void Add(Node node)
    {
        var index = Nodes.FindIndex(other => other.Layer > node.Layer);
        Nodes.Insert(index < 0 ? Nodes.Count : index, node);
    }

    public static void Remove(Node node) => Nodes.Remove(node);

    /// <summary>Adds the visible nodes to the roots that will be drawn, lowest layer first.</summary>
    public static void AddActive(List<Node> roots)
    {
        Drawn.Clear();
        foreach (var node in Nodes)
        {
            if (!node.IsActiveInScene) continue;
            roots.Add(node);
            Drawn.Add((node, node.ToScreen));
        }
    }
}
