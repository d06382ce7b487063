using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>The nodes that are drawn above the scenes, wherever they stand in the tree.</summary>
static class Layers
{
    static readonly List<Node> Nodes = [];

    // Where each node was last drawn. When the page that contains the node is hidden behind another one, only this shows that it moved or
    // was removed.
    static readonly List<(Node Node, Matrix3x2 Place)> Drawn = [];

    public static List<Node> All => Nodes;

    public static bool HaveChanged
    {
        get
        {
            var seen = 0;
            foreach (var node in Nodes)
            {
                if (!node.IsLive) continue;
                if (node.HasChanged || seen == Drawn.Count || Drawn[seen] != (node, node.ToScreen)) return true;
                seen++;
            }

            return seen < Drawn.Count;
        }
    }

    public static void Add(Node node)
    {
        var index = Nodes.FindIndex(other => other.Layer > node.Layer);
        Nodes.Insert(index < 0 ? Nodes.Count : index, node);
    }

    public static void Remove(Node node) => Nodes.Remove(node);

    /// <summary>Adds the visible nodes to those to be drawn, lowest layer first.</summary>
    public static void AddLive(List<Node> roots)
    {
        Drawn.Clear();
        foreach (var node in Nodes)
        {
            if (!node.IsLive) continue;
            roots.Add(node);
            Drawn.Add((node, node.ToScreen));
        }
    }
}
