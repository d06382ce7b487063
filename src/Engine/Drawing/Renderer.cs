using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Logging;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>
/// Draws node trees. What stood still for some frames is recorded as one picture and played back from then on, since
/// each single call into the drawing library costs.
/// </summary>
public sealed class Renderer
{
    const int QuietFramesBeforeRecording = 2;
    const int DrawingsWorthRecording = 4;
    const float Far = 100_000;

    static readonly Matrix3x2 FlipY = Matrix3x2.CreateScale(1, -1);

    // One for each picture within a picture. A new one for each picture would cost 2 KB.
    readonly Stack<SKPictureRecorder> _recorders = [];

    SKCanvas _canvas = null!;

    /// <summary>Draws a tree; <paramref name="view"/> leads from the screen (y up) to the canvas (y down).</summary>
    public void Draw(Node root, SKCanvas canvas, Matrix3x2 view)
    {
        _canvas = canvas;
        DrawNode(root, root.ToScreen * view);
    }

    void DrawNode(Node node, in Matrix3x2 place, float alpha = 1)
    {
        if (node.HasChanged) node.DropPicture();
        node.QuietFrames = node.HasChanged ? 0 : node.QuietFrames + 1;
        node.HasChanged = false;

        var fade = node.Fade is { Enabled: true } group ? group.Alpha * alpha : alpha;
        if (fade <= 0) return;

        // What fades is drawn on a layer of its own first. A picture knows how small that can be.
        if (node.Picture is null && (fade < 1 || IsWorthRecording(node))) Record(node);
        if (node.Picture is null)
        {
            DrawContent(node, place);
            return;
        }

        SetMatrix(FlipY * place);
        _canvas.DrawPicture(node.Picture, Fading.With(fade, node.Fade is { Enabled: true, IsColorless: true }));
    }

    static bool IsWorthRecording(Node node) =>
        node.QuietFrames >= QuietFramesBeforeRecording && node.Drawings >= DrawingsWorthRecording;

    void Record(Node node)
    {
        var canvas = _canvas;
        if (!_recorders.TryPop(out var recorder)) recorder = new SKPictureRecorder();
        _canvas = recorder.BeginRecording(new SKRect(-Far, -Far, Far, Far), useRTree: true);
        DrawContent(node, FlipY);
        node.Picture = recorder.EndRecording();
        _recorders.Push(recorder);
        _canvas = canvas;
    }

    void DrawContent(Node node, in Matrix3x2 place)
    {
        var drawings = 0;
        var size = node.Size;
        var corner = new Matrix3x2(1, 0, 0, -1, -node.Pivot.X * size.X, (1 - node.Pivot.Y) * size.Y) * place;
        foreach (var graphic in node.Graphics)
        {
            if (!graphic.Enabled) continue;
            SetMatrix(corner);
            DrawGraphic(graphic, size);
            drawings++;
        }

        var lifted = Lifting.LiftedTo(node);
        var mask = node.Mask is { Enabled: true } ? node.Mask : null;
        if (mask is not null)
        {
            SetMatrix(corner);
            mask.Begin(_canvas, size);
        }

        drawings += DrawLifted(lifted.Below, node, place);
        foreach (var child in node.DrawOrder)
        {
            if (!child.Active || child.Layer != 0 || Lifting.IsLifted(child)) continue;
            DrawNode(child, child.ToPicture * place);
            drawings += child.Drawings;
        }

        drawings += DrawLifted(lifted.Above, node, place);
        if (mask is not null)
        {
            SetMatrix(corner);
            mask.End(_canvas, size);
        }

        drawings += DrawLifted(lifted.Outside, node, place);
        node.Drawings = drawings;
    }

    int DrawLifted(Node[] nodes, Node lifter, in Matrix3x2 place)
    {
        var drawings = 0;
        foreach (var node in nodes)
        {
            DrawNode(node, Lifting.PlaceIn(lifter, node) * place, Lifting.AlphaIn(lifter, node));
            drawings += node.Drawings;
        }

        return drawings;
    }

    void DrawGraphic(Graphic graphic, Vector2 size)
    {
        try
        {
            graphic.Draw(_canvas, size);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            graphic.Enabled = false;
        }
    }

    void SetMatrix(in Matrix3x2 m) =>
        _canvas.SetMatrix(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
}
