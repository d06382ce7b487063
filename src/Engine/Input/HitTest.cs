using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Input;

/// <summary>Finds what lies under a point of the screen, from the topmost thing drawn downwards.</summary>
static class HitTest
{
    /// <summary>The topmost covering area's node; areas that let the pointer through are added to <paramref name="passed"/>.</summary>
    public static Node? Find(Vector2 point, List<Node> passed)
    {
        passed.Clear();
        for (var i = Layers.All.Count - 1; i >= 0; i--)
            if (Layers.All[i].IsLive && Find(Layers.All[i], point, passed) is { } hit) return hit;

        return Find(App.Scenes.Top, point, passed);
    }

    static Node? Find(Node node, Vector2 point, List<Node> passed)
    {
        if (node.Fade is { Enabled: true, BlocksPointer: false }) return null;
        if (node.Mask is { Enabled: true } && !Contains(node, point)) return null;
        if (!CoversChildren(node) && FindInChildren(node, point, passed) is { } hit) return hit;

        foreach (var component in node.ComponentList)
        {
            if (component is not PointerArea { IsRunning: true } area || !area.Contains(point)) continue;
            if (!area.PassesThrough) return node;
            if (!passed.Contains(node)) passed.Add(node);
        }

        return null;
    }

    static Node? FindInChildren(Node node, Vector2 point, List<Node> passed)
    {
        var children = node.DrawOrder;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.Active || child.Layer != 0) continue;
            if (Find(child, point, passed) is { } hit) return hit;
        }

        return null;
    }

    static bool CoversChildren(Node node) =>
        node.ComponentList.Exists(component => component is PointerArea { IsRunning: true, CoversChildren: true });

    static bool Contains(Node node, Vector2 point)
    {
        var local = node.ScreenToLocal(point);
        return node.Rect.Contains(local);
    }
}
