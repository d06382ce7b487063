using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.World;

/// <summary>
/// How particles come, move and look. Lengths count in the units of the node, angles in degrees counter-clockwise,
/// times in seconds; see <see cref="ParticleStyles"/> for ready ones.
/// </summary>
public sealed record ParticleStyle
{
    public Picture Picture { get; init; } = Shapes.Dot;

    /// <summary>Additive blending: adds its light to the background instead of covering it.</summary>
    public bool Glows { get; init; }

    /// <summary>The number of particles emitted at once, at the start.</summary>
    public int Burst { get; init; }

    /// <summary>The number of particles emitted per second after that.</summary>
    public float Rate { get; init; }

    /// <summary>How long particles are emitted, in seconds.</summary>
    public float Duration { get; init; } = 1;

    /// <summary>Starts over after the duration, until it is stopped.</summary>
    public bool Loops { get; init; }

    public ParticleArea Area { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>The opening angle around the direction; 360 sends them outwards from the centre of the area.</summary>
    public float Spread { get; init; } = 360;

    public FloatRange Speed { get; init; }

    public FloatRange Lifetime { get; init; } = 1;

    public FloatRange Size { get; init; } = 1;

    public FloatRange Rotation { get; init; }

    /// <summary>Rotates it by this many degrees per second.</summary>
    public FloatRange Spin { get; init; }

    /// <summary>Flips it over by this many degrees per second, like a falling leaf.</summary>
    public FloatRange Tumble { get; init; }

    /// <summary>Points its right side where it flies.</summary>
    public bool FacesMotion { get; init; }

    public Vector2 Gravity { get; init; }

    /// <summary>Roughly the share of the speed that is lost per second.</summary>
    public float Drag { get; init; }

    /// <summary>Each particle has one of these.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>Multiplies the colour, from the first at birth to the last at the end.</summary>
    public Color[] ColorOverLife { get; init; } = [Color.White];

    /// <summary>Multiplies the size, from birth (0) to the end (1).</summary>
    public Curve? SizeOverLife { get; init; }
}
