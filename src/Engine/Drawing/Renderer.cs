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
    const float MaxCoordinate = 100_000;

    static readonly Matrix3x2 FlipY = Matrix3x2.CreateScale(1, -1);

    // Pooled, one per nesting level: a new recorder for each picture would allocate 2 KB.
    readonly Stack<SKPictureRecorder> _recorders = [];

    // Discards the draw calls of hidden nodes. They still pass through the renderer, so that their recordings and images are cached when they
    // become visible.
    readonly SKNoDrawCanvas _nullCanvas = new(1, 1);

    readonly List<Node> _roots = [];

    SKCanvas _canvas = null!;

    // The frame's canvas if frames are painted on the CPU, otherwise null, and the visible area.
    SKCanvas? _cpuFrame;
    SKRectI _visibleArea;

    int _drawnFrame;
    bool _isBlurred;

    /// <summary>True when something that was blurred by its movement has stopped, so that a redraw would make it sharp.</summary>
    internal bool WantsToSharpen => _isBlurred && App.Clock.FrameCount - _drawnFrame >= Recording.FramesToSettle;

    /// <summary>
    /// Draws the scenes and all layers; <paramref name="view"/> transforms screen coordinates (y up) to the canvas (y down).
    /// </summary>
    public void Draw(Node scenes, SKCanvas canvas, Matrix3x2 view)
    {
        (_cpuFrame, _visibleArea) = (canvas.Context is null ? canvas : null, canvas.DeviceClipBounds);
        (_drawnFrame, _isBlurred) = (App.Clock.FrameCount, false);
        _roots.Clear();
        _roots.Add(scenes);
        Layers.AddActive(_roots);
        var firstVisible = Occlusion.FirstVisible(_roots);
        for (var i = 0; i < _roots.Count; i++)
        {
            _canvas = i < firstVisible ? _nullCanvas : canvas;
            DrawNode(_roots[i], _roots[i].ToScreen * view);
        }
    }

    /// <summary>Repeats the full-screen overlays of the last frame on the letterbox area.</summary>
    public void DrawLetterboxOverlays(SKCanvas canvas) => LetterboxOverlays.Draw(canvas, _roots);

    void DrawNode(Node node, in Matrix3x2 transform, float alpha = 1)
    {
        if (node.HasChanged) node.DropRecording();
        node.UnchangedFrames = node.HasChanged ? 0 : node.UnchangedFrames + 1;
        node.HasChanged = false;

        var opacity = node.Fade is { Enabled: true } group ? group.Alpha * alpha : alpha;
        if (opacity <= 0) return;

        // A fading subtree is drawn to an offscreen layer first; a recording knows its bounds, which keeps the layer small.
        if (opacity >= 1 && !IsWorthRecording(node))
        {
            DrawContent(node, transform);
            return;
        }

        node.Recording ??= Record(node);
        var paint = AlphaPaint.Get(opacity, node.Fade is { Enabled: true, IsColorless: true });
        var matrix = ToSkia(FlipY * transform);
        if (_canvas == _cpuFrame) _isBlurred |= node.Recording.DrawOnFrame(_canvas, _visibleArea, matrix, paint);
        else node.Recording.Draw(_canvas, matrix, paint);
    }

    static bool IsWorthRecording(Node node) =>
        !node.MixesColors && node.UnchangedFrames >= (node.DrawCalls > 1 ? FramesBeforeCaching : FramesBeforeCachingOneDrawCall);

    Recording Record(Node node)
    {
        var canvas = _canvas;
        if (!_recorders.TryPop(out var recorder)) recorder = new SKPictureRecorder();
        _canvas = recorder.BeginRecording(new SKRect(-MaxCoordinate, -MaxCoordinate, MaxCoordinate, MaxCoordinate), useRTree: true);
        DrawContent(node, FlipY);
        var recording = new Recording(recorder.EndRecording());
        _recorders.Push(recorder);
        _canvas = canvas;
        return recording;
    }

    void DrawContent(Node node, in Matrix3x2 transform)
    {
        var size = node.Size;
        (node.DrawCalls, node.MixesColors) = (0, node.Fade is { IsColorless: true });
        var corner = new Matrix3x2(1, 0, 0, -1, -node.Pivot.X * size.X, (1 - node.Pivot.Y) * size.Y) * transform;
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

        DrawLifted(lifted.Below, node, transform);
        DrawChildren(node, transform);

        DrawLifted(lifted.Above, node, transform);
        if (mask is not null)
        {
            SetMatrix(corner);
            mask.End(_canvas, size);
        }

        DrawLifted(lifted.Outside, node, transform);
    }

    void DrawChildren(Node node, in Matrix3x2 transform)
    {
        var (canvas, children) = (_canvas, node.DrawOrder);
        var firstVisible = Occlusion.FirstVisible(children);
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is not { Active: true, Layer: 0 } child || Lifting.IsLifted(child)) continue;
            if (i < firstVisible) _canvas = _nullCanvas;
            DrawDescendant(node, child, child.ToParentThroughCamera * transform);
            _canvas = canvas;
            // Changes in a hidden child need no new frame; the change that uncovers it requests one.
            if (i < firstVisible && !Lifting.MayLiftFrom(node)) child.SuppressFrameRequests();
        }
    }

    void DrawLifted(Node[] nodes, Node lifter, in Matrix3x2 transform)
    {
        foreach (var node in nodes) DrawDescendant(lifter, node, Lifting.TransformIn(lifter, node) * transform, Lifting.AlphaIn(lifter, node));
    }

    void DrawDescendant(Node ancestor, Node node, in Matrix3x2 transform, float alpha = 1)
    {
        DrawNode(node, transform, alpha);
        ancestor.DrawCalls += node.DrawCalls;
        ancestor.MixesColors |= node.MixesColors;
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
