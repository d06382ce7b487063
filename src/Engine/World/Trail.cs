using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>
/// A ribbon that follows a moving node, and becomes thinner and fades. Add it before the node's picture, which then covers its end.
/// </summary>
public sealed class Trail : WorldGraphic
{
    readonly Queue<Mark> _marks = [];
    readonly Ribbon _ribbon = new();
    float _time;

    /// <summary>The width at the node; the other end tapers to a point.</summary>
    public float Width { get; set; } = 1;

    /// <summary>The seconds for which each piece stays visible.</summary>
    public float Lifetime { get; set; } = 0.4f;

    /// <summary>From the node to the far end.</summary>
    public Color[] Colors { get; set; } = [Color.White, Color.White.WithAlpha(0)];

    /// <summary>Removes the trail at once, for example when the node jumps to another place.</summary>
    public void Clear()
    {
        _marks.Clear();
        Redraw();
    }

    protected override void OnLateUpdate()
    {
        if (App.Clock.DeltaTime <= 0) return;
        _time += App.Clock.DeltaTime;
        // Once all points lie at the node's position, nothing is visible and no redraw is needed.
        if (_marks.TryPeek(out var oldest) && oldest.Position != Node.WorldPosition) Redraw();
        while (_marks.TryPeek(out oldest) && _time - oldest.Time > Lifetime) _marks.Dequeue();
        _marks.Enqueue(new(Node.WorldPosition, _time));
    }

    protected override void OnDisabled() => Clear();

    private protected override void DrawInWorld(SKCanvas canvas)
    {
        if (_marks.Count < 2) return;
        var radius = Width / 2 * WorldScale;
        _ribbon.Begin(1 / PixelScale);
        foreach (var mark in _marks)
        {
            var age = (_time - mark.Time) / Lifetime;
            _ribbon.Add(mark.Position, radius * (1 - age), Colors.At(age) * Color);
        }

        _ribbon.Draw(canvas);
    }

    readonly record struct Mark(Vector2 Position, float Time);
}
