using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Logging;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>
/// Draws node trees. Subtrees that haven't changed for some frames are recorded once and replayed, because every call into Skia is
/// expensive.
/// </summary>
public sealed class Renderer
{
    const int FramesBeforeCaching = 2;
    const int FramesBeforeCachingOneDrawCall = 30;
    const float Far = 100_000;

    static readonly Matrix3x2 FlipY = Matrix3x2.CreateScale(1, -1);

    // Pooled, one per nesting level: a new recorder for each picture would allocate 2 KB.
    readonly Stack<SKPictureRecorder> _recorders = [];

    // Ignores the draw calls of hidden nodes.
    readonly SKNoDrawCanvas _nowhere = new(1, 1);

    readonly List<Node> _roots = [];

    SKCanvas _canvas = null!;

    // The frame's canvas if it is painted on the CPU, else null, and the visible area.
    SKCanvas? _frame;
    SKRectI _seen;

    int _drawnAt;
    bool _isSoft;

    /// <summary>True when something that moved during the last draw has stopped, and would be sharper if it were redrawn.</summary>
    internal bool WantsToSharpen => _isSoft && App.Clock.FrameCount - _drawnAt >= Recording.FramesToSettle;

    /// <summary>
    /// Draws the scenes and all layers; <paramref name="view"/> transforms screen coordinates (y up) to the canvas (y down).
    /// </summary>
    public void Draw(Node scenes, SKCanvas canvas, Matrix3x2 view)
    {
        (_frame, _seen) = (canvas.Context is null ? canvas : null, canvas.DeviceClipBounds);
        (_drawnAt, _isSoft) = (App.Clock.FrameCount, false);
        _roots.Clear();
        _roots.Add(scenes);
        Layers.AddLive(_roots);
        var firstSeen = Occlusion.FirstVisible(_roots);
        for (var i = 0; i < _roots.Count; i++)
        {
            _canvas = i < firstSeen ? _nowhere : canvas;
            DrawNode(_roots[i], _roots[i].ToScreen * view);
        }
    }

    /// <summary>Repeats the full-screen dim overlays of the last drawn frame on the letterbox area.</summary>
    public void DrawLetterboxOverlays(SKCanvas canvas) => LetterboxOverlays.Draw(canvas, _roots);

    void DrawNode(Node node, in Matrix3x2 place, float alpha = 1)
    {
        if (node.HasChanged) node.DropRecording();
        node.UnchangedFrames = node.HasChanged ? 0 : node.UnchangedFrames + 1;
        node.HasChanged = false;

        var fade = node.Fade is { Enabled: true } group ? group.Alpha * alpha : alpha;
        if (fade <= 0) return;

        // A fading subtree is drawn to an offscreen layer first; a recording knows its bounds, which keeps the layer small.
        if (fade >= 1 && !IsWorthRecording(node))
        {
            DrawContent(node, place);
            return;
        }

        node.Recording ??= Record(node);
        var paint = Fading.With(fade, node.Fade is { Enabled: true, IsColorless: true });
        var matrix = ToSkia(FlipY * place);
        if (_canvas == _frame) _isSoft |= node.Recording.DrawOnFrame(_canvas, _seen, matrix, paint);
        else node.Recording.Draw(_canvas, matrix, paint);
    }

    static bool IsWorthRecording(Node node) =>
        !node.MixesColors && node.UnchangedFrames >= (node.DrawCalls > 1 ? FramesBeforeCaching : FramesBeforeCachingOneDrawCall);

    Recording Record(Node node)
    {
        var canvas = _canvas;
        if (!_recorders.TryPop(out var recorder)) recorder = new SKPictureRecorder();
        _canvas = recorder.BeginRecording(new SKRect(-Far, -Far, Far, Far), useRTree: true);
        DrawContent(node, FlipY);
        var recording = new Recording(recorder.EndRecording());
        _recorders.Push(recorder);
        _canvas = canvas;
        return recording;
    }

    void DrawContent(Node node, in Matrix3x2 place)
    {
        var size = node.Size;
        (node.DrawCalls, node.MixesColors) = (0, node.Fade is { IsColorless: true });
        var corner = new Matrix3x2(1, 0, 0, -1, -node.Pivot.X * size.X, (1 - node.Pivot.Y) * size.Y) * place;
        foreach (var graphic in node.Graphics)
        {
            if (!graphic.Enabled) continue;
            SetMatrix(corner);
            DrawGraphic(graphic, size);
            node.DrawCalls++;
            node.MixesColors |= graphic.MixesColors;
        }

        var lifted = Lifting.LiftedTo(node);
        var mask = node.Mask is { Enabled: true } ? node.Mask : null;
        if (mask is not null)
        {
            SetMatrix(corner);
            mask.Begin(_canvas, size);
        }

        DrawLifted(lifted.Below, node, place);
        DrawChildren(node, place);

        DrawLifted(lifted.Above, node, place);
        if (mask is not null)
        {
            SetMatrix(corner);
            mask.End(_canvas, size);
        }

        DrawLifted(lifted.Outside, node, place);
    }

    void DrawChildren(Node node, in Matrix3x2 place)
    {
        var (canvas, children) = (_canvas, node.DrawOrder);
        var firstSeen = Occlusion.FirstVisible(children);
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is not { Active: true, Layer: 0 } child || Lifting.IsLifted(child)) continue;
            if (i < firstSeen) _canvas = _nowhere;
            DrawPart(node, child, child.ToPicture * place);
            _canvas = canvas;
            // Changes of a hidden child need no new frame; the node that uncovers it requests one.
            if (i < firstSeen && !Lifting.MayTakeFrom(node)) child.AskForNoFrames();
        }
    }

    void DrawLifted(Node[] nodes, Node lifter, in Matrix3x2 place)
    {
        foreach (var node in nodes) DrawPart(lifter, node, Lifting.PlaceIn(lifter, node) * place, Lifting.AlphaIn(lifter, node));
    }

    void DrawPart(Node whole, Node part, in Matrix3x2 place, float alpha = 1)
    {
        DrawNode(part, place, alpha);
        whole.DrawCalls += part.DrawCalls;
        whole.MixesColors |= part.MixesColors;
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

    void SetMatrix(in Matrix3x2 m) => _canvas.SetMatrix(ToSkia(m));

    static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
