using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Input;

/// <summary>Finds the topmost node under a point of the screen.</summary>
static class HitTest
{
    /// <summary>
    /// Returns the node of the topmost area that blocks the pointer. Nodes above it whose areas have PassesThrough are added to
    /// <paramref name="passed"/>.
    /// </summary>
    public static Node? Find(Vector2 point, List<Node> passed)
    {
        passed.Clear();
        for (var i = Layers.All.Count - 1; i >= 0; i--)
            if (Layers.All[i].IsActiveInScene && Find(Layers.All[i], point, passed) is { } hit) return hit;

        return Find(App.Scenes.Root, point, passed);
    }

    static Node? Find(Node node, Vector2 point, List<Node> passed)
    {
        if (node.Fade is { Enabled: true, BlocksPointer: false }) return null;
        var lifted = Lifting.LiftedTo(node);
        var coversChildren = CoversChildren(node);
        if (!coversChildren && FindIn(lifted.Outside, point, passed) is { } outside) return outside;
        if (IsOutsideMask(node, point)) return null;
        if (!coversChildren
            && (FindIn(lifted.Above, point, passed) ?? FindInChildren(node, point, passed) ?? FindIn(lifted.Below, point, passed)) is { } hit)
            return hit;

        foreach (var component in node.ComponentList)
        {
            if (component is not PointerArea { IsRunning: true } area || !area.Contains(point)) continue;
            if (!area.PassesThrough) return node;
            if (!passed.Contains(node)) passed.Add(node);
        }

        return null;
    }

    static Node? FindIn(Node[] lifted, Vector2 point, List<Node> passed)
    {
        for (var i = lifted.Length - 1; i >= 0; i--)
            if (!LetsPointerThrough(lifted[i]) && Find(lifted[i], point, passed) is { } hit) return hit;
        return null;
    }

    static Node? FindInChildren(Node node, Vector2 point, List<Node> passed)
    {
        var children = node.DrawOrder;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.Active || child.Layer != 0 || Lifting.IsLifted(child)) continue;
            if (Find(child, point, passed) is { } hit) return hit;
        }

        return null;
    }

    static bool CoversChildren(Node node) =>
        node.ComponentList.Exists(component => component is PointerArea { IsRunning: true, CoversChildren: true });

    static bool IsOutsideMask(Node node, Vector2 point) =>
        node.Mask is { Enabled: true } && !node.Rect.Contains(node.ScreenToLocal(point));

    // Lifted nodes aren't reached through their parents, so the fade groups of all ancestors are checked here.
    static bool LetsPointerThrough(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Fade is { Enabled: true, BlocksPointer: false }) return true;
        return false;
    }
}
