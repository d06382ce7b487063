using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

public static class LayoutRectExtensions
{
    /// <summary>Adds a child with the same anchors, position and size as the parent itself.</summary>
    public static Node CreateSubRoot(this Node parent, string name)
    {
        var root = parent.AddChild(name);
        (root.AnchorMin, root.AnchorMax) = (parent.AnchorMin, parent.AnchorMax);
        (root.AnchoredPosition, root.SizeDelta) = (parent.AnchoredPosition, parent.SizeDelta);
        return root;
    }

    /// <summary>Runs the pending layout immediately.</summary>
    public static void RefreshLayoutGroupsImmediateAndRecursive(this Node root) => Node.LayoutNow();
}
