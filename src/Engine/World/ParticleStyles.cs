using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>Presets, scaled to the size of the affected object.</summary>
public static class ParticleStyles
{
    static readonly Color Faded = Color.White.WithAlpha(0);

    /// <summary>A block bursts into pieces that fall.</summary>
    public static ParticleStyle Shatter(float size, params Color[] colors) => new()
    {
        Picture = Shapes.Square,
        Burst = 18,
        Area = ParticleArea.Box(size * 0.8f, size * 0.8f),
        Speed = new FloatRange(1.5f, 6) * size,
        Gravity = new(0, -14 * size),
        Drag = 0.8f,
        Size = new FloatRange(0.1f, 0.3f) * size,
        Spin = new(-500, 500),
        Lifetime = new(0.4f, 0.8f),
        Colors = colors,
        SizeOverLife = new(new(0, 1), new(0.5f, 0.9f), new(1, 0)),
    };

    /// <summary>Sparks fly away from a hit.</summary>
    public static ParticleStyle Sparks(float size, params Color[] colors) => new()
    {
        Picture = Shapes.Streak,
        Burst = 24,
        Area = ParticleArea.Circle(size * 0.15f),
        Speed = new FloatRange(3, 9) * size,
        Drag = 4,
        FacesMotion = true,
        Size = new FloatRange(0.25f, 0.7f) * size,
        Lifetime = new(0.25f, 0.55f),
        Colors = colors,
        ColorOverLife = [Color.White, Color.White, Faded],
        SizeOverLife = new(new(0, 0.4f), new(0.2f, 1), new(1, 0.2f)),
    };

    /// <summary>Paper in all colors is thrown up and sails down.</summary>
    public static ParticleStyle Confetti(float size, params Color[] colors) => new()
    {
        Picture = Shapes.Square,
        Burst = 90,
        Area = ParticleArea.Circle(size * 0.1f),
        Spread = 70,
        Speed = new FloatRange(4, 17) * size,
        Gravity = new(0, -5 * size),
        Drag = 3,
        Size = new FloatRange(0.06f, 0.13f) * size,
        Rotation = new(0, 360),
        Spin = new(-200, 200),
        Tumble = new(300, 900),
        Lifetime = new(1.4f, 2.6f),
        Colors = colors,
        SizeOverLife = new(new(0, 1), new(0.8f, 1), new(1, 0)),
    };

    /// <summary>Small clouds puff up and shrink away.</summary>
    public static ParticleStyle Smoke(float size, params Color[] colors) => new()
    {
        Burst = 16,
        Area = ParticleArea.Circle(size * 0.25f),
        Speed = new FloatRange(0.4f, 2.4f) * size,
        Gravity = new(0, 0.6f * size),
        Drag = 3,
        Size = new FloatRange(0.2f, 0.6f) * size,
        Lifetime = new(0.35f, 0.9f),
        Colors = colors,
        SizeOverLife = new(new(0, 0.4f), new(0.25f, 1), new(1, 0)),
    };
}
