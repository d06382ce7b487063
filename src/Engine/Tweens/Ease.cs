namespace Velkor.Engine.Tweens;

/// <summary>An easing function. The usual ones are predefined.</summary>
public sealed class Ease(Func<float, float> curve)
{
    const float Overshoot = 1.70158f;
    const float Period = 0.3f;

    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InOutSine = InOut(new(t => 1 - MathF.Cos(t * MathF.PI / 2)));

    public static readonly Ease InQuad = new(t => t * t);
    public static readonly Ease OutQuad = Out(InQuad);
    public static readonly Ease InOutQuad = InOut(InQuad);

    public static readonly Ease InCubic = new(t => t * t * t);
    public static readonly Ease OutCubic = Out(InCubic);
    public static readonly Ease InOutCubic = InOut(InCubic);

    public static readonly Ease InBack = new(t => t * t * ((Overshoot + 1) * t - Overshoot));
    public static readonly Ease OutBack = Out(InBack);

    public static readonly Ease OutElastic = Out(new(Elastic));
    public static readonly Ease OutBounce = new(Bounce);

    /// <summary>Goes to the target and back again, for example for a message that appears for a moment.</summary>
    public static readonly Ease Flash = new(t => 1 - MathF.Abs(2 * t - 1));

    /// <summary>Goes to the target quickly, and back more and more slowly.</summary>
    public static readonly Ease OutFlash = new(t => Flash.At(OutQuad.At(t)));

    public float At(float t) => curve(t);

    // Turns an ease-in curve into an ease-out curve.
    static Ease Out(Ease ease) => new(t => 1 - ease.At(1 - t));

    static Ease InOut(Ease ease) => new(t => t < 0.5f ? ease.At(t * 2) / 2 : 1 - ease.At(2 - t * 2) / 2);

    static float Elastic(float t) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - Period / 4) * 2 * MathF.PI / Period);

    // Four hops, each a parabola a quarter as high as the one before.
    static float Bounce(float t)
    {
        t *= 2.75f;
        return t switch
        {
            < 1 => Hop(t, 0),
            < 2 => Hop(t - 1.5f, 0.75f),
            < 2.5f => Hop(t - 2.25f, 0.9375f),
            _ => Hop(t - 2.625f, 0.984375f),
        };

        static float Hop(float t, float floor) => t * t + floor;
    }
}
