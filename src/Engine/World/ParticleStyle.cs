using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.World;

/// <summary>
/// How particles are emitted, move and look. Lengths are in units of the node, angles in degrees counter-clockwise, and times in seconds.
/// <see cref="ParticleStyles"/> has presets.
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

    /// <summary>The opening angle around the direction; 360 sends the particles outward from the center of the area.</summary>
    public float Spread { get; init; } = 360;

    public FloatRange Speed { get; init; }

    public FloatRange Lifetime { get; init; } = 1;

    public FloatRange Size { get; init; } = 1;

    public FloatRange Rotation { get; init; }

    /// <summary>The rotation in degrees per second.</summary>
    public FloatRange Spin { get; init; }

    /// <summary>The speed in degrees per second at which a particle flips over, like a falling leaf.</summary>
    public FloatRange Tumble { get; init; }

    /// <summary>Rotates particles so that their right side points in the direction of flight.</summary>
    public bool FacesMotion { get; init; }

    public Vector2 Gravity { get; init; }

    /// <summary>The rate at which the speed decays exponentially: at 1, a particle keeps about 37% of it per second; at 3, about 5%.</summary>
    public float Drag { get; init; }

    /// <summary>Each particle gets one of these colors at random.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>Multiplies the color over the lifetime of a particle, from the first entry to the last.</summary>
    public Color[] ColorOverLife { get; init; } = [Color.White];

    /// <summary>Multiplies the size over the lifetime of a particle, from 0 to 1.</summary>
    public Curve? SizeOverLife { get; init; }
}
