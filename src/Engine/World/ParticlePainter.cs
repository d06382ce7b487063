using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>Draws particles in batches, to save calls into Skia.</summary>
static class ParticlePainter
{
    const int BatchSize = 64;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKPaint Covering = new();
    static readonly SKPaint Glowing = new() { BlendMode = SKBlendMode.Plus };

    static readonly SKRect[] Cells = new SKRect[BatchSize];
    static readonly SKRotationScaleMatrix[] Places = new SKRotationScaleMatrix[BatchSize];
    static readonly SKColor[] Tints = new SKColor[BatchSize];

    /// <summary>Draws the particles in world units, with y pointing down.</summary>
    public static void Draw(SKCanvas canvas, ReadOnlySpan<Particle> particles, ParticleStyle style, Color tint, float pixelScale)
    {
        var sheet = ParticleSheet.Of(style.Picture);
        while (particles.Length > 0)
        {
            var count = Math.Min(BatchSize, particles.Length);
            // Without these bounds, a fading node would need an offscreen layer as large as the screen.
            var area = Place(0, particles[0], style, tint, sheet, pixelScale);
            for (var i = 1; i < count; i++) area.Union(Place(i, particles[i], style, tint, sheet, pixelScale));
            // Skia draws the whole batch, so unused places must be empty.
            Array.Clear(Places, count, BatchSize - count);
            canvas.DrawAtlas(sheet.Image, Cells, Places, Tints, SKBlendMode.Modulate, Smooth, area, style.Glows ? Glowing : Covering);
            particles = particles[count..];
        }
    }

    /// <summary>Prepares a particle for the batch, and returns bounds that contain it at any rotation.</summary>
    static SKRect Place(int index, in Particle particle, ParticleStyle style, Color tint, ParticleSheet sheet, float pixelScale)
    {
        var age = particle.Age / particle.Lifetime;
        var size = particle.Size * (style.SizeOverLife?.At(age) ?? 1);
        var angle = style.FacesMotion
            ? MathF.Atan2(particle.Velocity.Y, particle.Velocity.X)
            : float.DegreesToRadians(particle.Angle);
        var cell = sheet.Find(size * pixelScale, TurnedAway(particle.Turn), out var length);
        Cells[index] = cell;
        Places[index] = SKRotationScaleMatrix.Create(
            size / length, -angle, particle.Position.X, -particle.Position.Y, cell.Width / 2, cell.Height / 2);
        Tints[index] = particle.Color * style.ColorOverLife.At(age) * tint;
        return SKRect.Create(particle.Position.X - size, -particle.Position.Y - size, 2 * size, 2 * size);
    }

    // Returns 0 for the front view, and 1 for the side view.
    static float TurnedAway(float degrees) =>
        degrees == 0 ? 0 : 1 - MathF.Abs(MathF.Cos(float.DegreesToRadians(degrees)));
}
