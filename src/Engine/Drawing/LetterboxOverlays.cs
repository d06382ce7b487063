using SkiaSharp;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>
/// Full-screen semi-transparent overlays, such as the dimming behind a popup. They are repeated on the letterbox area, which would
/// otherwise stay bright.
/// </summary>
static class LetterboxOverlays
{
    public static void Draw(SKCanvas canvas, List<Node> roots)
    {
        for (var i = Occlusion.FirstVisible(roots); i < roots.Count; i++) Draw(canvas, roots[i], 1);
    }

    static void Draw(SKCanvas canvas, Node node, float alpha)
    {
        if (!node.Active || !Occlusion.FillsScreen(node)) return;
        if (node.Fade is { Enabled: true } fade) alpha *= fade.Alpha;
        foreach (var graphic in node.Graphics)
            if (graphic is { Enabled: true, OverlayColor: { A: > 0 and < 1 } overlay }) canvas.DrawColor(overlay.WithAlpha(overlay.A * alpha), SKBlendMode.SrcOver);

        var children = node.DrawOrder;
        for (var i = Occlusion.FirstVisible(children); i < children.Count; i++)
            if (children[i].Layer == 0) Draw(canvas, children[i], alpha);
    }
}
