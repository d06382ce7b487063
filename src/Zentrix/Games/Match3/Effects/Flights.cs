using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Games.Match3.Effects;

/// <summary>Draws what flies across the screen: tiles to the goal, and lights to the score or a booster.</summary>
public sealed class Flights : Graphic
{
    /// <summary>The number of afterimages that trail behind each flight.</summary>
    const int Afterimages = 5;

    const float LightSize = 74;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKPaint _paint = new();
    readonly List<Flight> _flights = [];

    public Flights() => new Node("Flights").Fill().Add(this);

    /// <summary>Both positions are relative to the lower left corner of the screen.</summary>
    public void Send(Picture picture, Vector2 from, Vector2 to, float size, Action landed) => Send(picture, Color.White, from, to, size, landed);

    public void SendLight(Color color, Vector2 from, Vector2 to, Action landed) => Send(Shapes.Glow, color, from, to, LightSize, landed);

    void Send(Picture picture, Color tint, Vector2 from, Vector2 to, float size, Action landed)
    {
        var delta = to - from;
        // The path is a Bézier curve that bends toward the middle of the screen, so that many paths fan out and meet again.
        var bend = new Vector2(-delta.Y, delta.X) * 0.28f;
        if (bend.X > 0 != from.X < Screen.Size.X / 2) bend = -bend;
        var seconds = 0.32f + delta.Length() / 4200;
        _flights.Add(new(picture, tint, from, from + delta * 0.3f + bend, to, size, seconds, landed));
        Redraw();
    }

    /// <summary>Completes all flights at once.</summary>
    public void Land() => Move(float.PositiveInfinity);

    protected override void OnUpdate() => Move(App.Clock.DeltaTime);

    void Move(float seconds)
    {
        if (_flights.Count == 0) return;
        foreach (var flight in _flights) flight.Age += seconds;
        var landed = _flights.FindAll(flight => flight.Age >= flight.Seconds);
        _flights.RemoveAll(landed.Contains);
        foreach (var flight in landed) flight.Landed();
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        foreach (var flight in _flights)
        {
            var pixels = (int)MathF.Ceiling(flight.Size * PixelScale);
            var picture = flight.Picture.At(pixels, pixels, flight.Tint);
            for (var i = Afterimages; i >= 0; i--)
            {
                var age = flight.Age - i * 0.018f;
                if (age < 0) continue;
                var (position, width) = flight.At(age / flight.Seconds);
                width *= 1 - i * 0.1f;
                _paint.Color = SKColors.White.WithAlpha((byte)(i == 0 ? 255 : 90 - i * 14));
                canvas.DrawImage(picture, SKRect.Create(position.X - width / 2, size.Y - position.Y - width / 2, width, width), Smooth, _paint);
            }
        }
    }

    protected override void OnDestroyed() => _paint.Dispose();

    sealed record Flight(Picture Picture, Color Tint, Vector2 From, Vector2 ControlPoint, Vector2 To, float Size, float Seconds, Action Landed)
    {
        public float Age { get; set; }

        public (Vector2 Position, float Width) At(float share)
        {
            // Starts slowly and accelerates.
            var t = share * share * (1.6f - 0.6f * share);
            var position = Vector2.Lerp(Vector2.Lerp(From, ControlPoint, t), Vector2.Lerp(ControlPoint, To, t), t);
            return (position, Size * (1 - t / 2 + 0.35f * MathF.Sin(share * MathF.PI)));
        }
    }
}
