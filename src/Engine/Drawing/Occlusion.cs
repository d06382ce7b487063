using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Occlusion culling: finds the nodes hidden behind an opaque page that fills the screen.</summary>
static class Occlusion
{
    const float Tolerance = 0.01f;

    /// <summary>Index of the first visible node; the nodes are in drawing order.</summary>
    public static int FirstVisible(List<Node> nodes)
    {
        for (var i = nodes.Count - 1; i > 0; i--)
            if (CoversScreen(nodes[i])) return i;
        return 0;
    }

    public static bool FillsScreen(Node node)
    {
        if (node.Size != Screen.Size) return false;
        var rect = node.ScreenRect;
        return Math.Abs(rect.Left) < Tolerance && Math.Abs(rect.Bottom) < Tolerance && Math.Abs(rect.Width - Screen.Size.X) < Tolerance;
    }

    static bool CoversScreen(Node node)
    {
        if (node.Size != Screen.Size || !node.Active || node.Mask is not null || node.Fade is { Enabled: true, Alpha: < 1 }) return false;
        return (IsOpaque(node) && FillsScreen(node)) || node.ChildList.Exists(child => child.Layer == 0 && CoversScreen(child));
    }

    static bool IsOpaque(Node node) => Array.Exists(node.Graphics, graphic => graphic is { Enabled: true, IsOpaque: true });
}
