namespace Velkor.Engine.Tweens;

/// <summary>How a tween gets from 0 to 1: slow at one end, swinging past the goal, or any curve of your own.</summary>
public sealed class Ease(Func<float, float> curve)
{
    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InSine = new(t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Ease OutSine = Out(InSine);
    public static readonly Ease InOutSine = InOut(InSine);

    public static readonly Ease InQuad = new(t => t * t);
    public static readonly Ease OutQuad = Out(InQuad);
    public static readonly Ease InOutQuad = InOut(InQuad);

    public static readonly Ease InCubic = new(t => t * t * t);
    public static readonly Ease OutCubic = Out(InCubic);
    public static readonly Ease InOutCubic = InOut(InCubic);

    public static readonly Ease InQuart = new(t => t * t * t * t);
    public static readonly Ease OutQuart = Out(InQuart);
    public static readonly Ease InOutQuart = InOut(InQuart);

    public static readonly Ease InQuint = new(t => t * t * t * t * t);
    public static readonly Ease OutQuint = Out(InQuint);
    public static readonly Ease InOutQuint = InOut(InQuint);

    public static readonly Ease InExpo = new(t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)));
    public static readonly Ease OutExpo = Out(InExpo);
    public static readonly Ease InOutExpo = InOut(InExpo);

    public static readonly Ease InCirc = new(t => 1 - MathF.Sqrt(1 - t * t));
    public static readonly Ease OutCirc = Out(InCirc);
    public static readonly Ease InOutCirc = InOut(InCirc);

    public static readonly Ease InBack = Back(1.70158f);
    public static readonly Ease OutBack = Out(InBack);
    public static readonly Ease InOutBack = InOut(Back(1.70158f * 1.525f));

    public static readonly Ease InElastic = Elastic(0.3f);
    public static readonly Ease OutElastic = Out(InElastic);
    public static readonly Ease InOutElastic = InOut(Elastic(0.45f));

    public static readonly Ease OutBounce = new(Bounce);
    public static readonly Ease InBounce = Out(OutBounce);
    public static readonly Ease InOutBounce = InOut(InBounce);

    /// <summary>There and back again, as for a message that shows for a moment.</summary>
    public static readonly Ease Flash = new(t => 1 - MathF.Abs(2 * t - 1));

    /// <summary>There at once, and back more and more slowly.</summary>
    public static readonly Ease OutFlash = new(t => Flash.At(OutQuad.At(t)));

    public float At(float t) => curve(t);

    // The same curve, seen from its other end.
    static Ease Out(Ease ease) => new(t => 1 - ease.At(1 - t));

    static Ease InOut(Ease ease) => new(t => t < 0.5f ? ease.At(t * 2) / 2 : 1 - ease.At(2 - t * 2) / 2);

    static Ease Back(float swing) => new(t => t * t * ((swing + 1) * t - swing));

    static Ease Elastic(float period) => new(t =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period));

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
