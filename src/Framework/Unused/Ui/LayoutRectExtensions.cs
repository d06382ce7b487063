using Velkor.Engine.Nodes;

namespace Velkor.Framework.Unused.Ui;

public static class LayoutRectExtensions
{
    /// <summary>Adds a child that lies exactly as the parent itself does in its own parent.</summary>
    public static Node CreateSubRoot(this Node parent, string name)
    {
        var root = parent.AddChild(name);
        (root.AnchorMin, root.AnchorMax) = (parent.AnchorMin, parent.AnchorMax);
        (root.AnchoredPosition, root.SizeDelta) = (parent.AnchoredPosition, parent.SizeDelta);
        return root;
    }

    /// <summary>Lays out at once what changed below the root.</summary>
    public static void RefreshLayoutGroupsImmediateAndRecursive(this Node root) => Node.LayoutNow();
}
