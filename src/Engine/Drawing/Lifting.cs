using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>
/// Finds the nodes that an ancestor draws in place of their parent, like a stacking context in CSS: nodes with a sorting order, drawn by
/// the ancestor that sorts them, and nodes that leave a mask, drawn by the node with that mask.
/// </summary>
static class Lifting
{
    /// <summary>The nodes that this node draws in place of their parents, in drawing order.</summary>
    public static Lifted LiftedTo(Node node)
    {
        if (!node.SortsAll && !HasMask(node)) return Lifted.None;
        List<Node>? lifted = null;
        Collect(node, node, ref lifted);
        return lifted is null ? Lifted.None : Sort(lifted, HasMask(node));
    }

    /// <summary>Whether the node is lifted: drawn by the ancestor that sorts or masks it, not along with its siblings.</summary>
    public static bool IsLifted(Node node) => (node.LeavesMask || node.SortingOrder != 0) && LifterOf(node) is not null;

    /// <summary>Whether the node or one of its ancestors may draw some of its descendants as lifted nodes.</summary>
    public static bool MayLiftFrom(Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at.SortsAll || HasMask(at)) return true;
        return false;
    }

    /// <summary>The transform from a lifted node to the ancestor that draws it.</summary>
    public static Matrix3x2 TransformIn(Node lifter, Node node)
    {
        var transform = node.ToParentThroughCamera;
        for (var at = node.Parent!; at != lifter; at = at.Parent!) transform *= at.ToParentThroughCamera;
        return transform;
    }

    /// <summary>The combined alpha of the fade groups between a lifted node and the ancestor that draws it.</summary>
    public static float AlphaIn(Node lifter, Node node)
    {
        var alpha = 1f;
        for (var at = node.Parent!; at != lifter; at = at.Parent!)
            if (at.Fade is { Enabled: true } fade) alpha *= fade.Alpha;
        return alpha;
    }

    static Lifted Sort(List<Node> nodes, bool hasMask)
    {
        var sorted = nodes.OrderBy(node => node.SortingOrder).ToLookup(node => hasMask && node.LeavesMask);
        return new([.. sorted[false].Where(node => node.SortingOrder < 0)], [.. sorted[false].Where(node => node.SortingOrder > 0)], [.. sorted[true]]);
    }

    static void Collect(Node lifter, Node node, ref List<Node>? lifted)
    {
        foreach (var child in node.ChildList)
        {
            if (!child.Active || child.Layer != 0) continue;
            if ((child.LeavesMask || child.SortingOrder != 0) && LifterOf(child) == lifter) (lifted ??= []).Add(child);
            if (!HasMask(child)) Collect(lifter, child, ref lifted);
        }
    }

    static Node? LifterOf(Node node)
    {
        Node? mask = null;
        for (var at = node; at.Layer == 0 && at.Parent is { } above; at = above)
        {
            // Descendants of a node that leaves the mask are drawn together with that node.
            if (at != node && at.LeavesMask) return null;
            if (HasMask(above)) mask ??= above;
            if (node.LeavesMask && mask is not null) return mask;
            if (above.SortsAll && !node.LeavesMask) return mask ?? above;
        }

        return null;
    }

    static bool HasMask(Node node) => node.Mask is { Enabled: true };
}
