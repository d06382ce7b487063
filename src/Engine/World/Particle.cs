using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>The state of one particle, in world units, degrees and seconds.</summary>
struct Particle
{
    public Vector2 Position;
    public Vector2 Velocity;
    public Color Color;
    public float Age;
    public float Lifetime;
    public float Size;
    public float Angle;
    public float Spin;

    /// <summary>The angle by which it is turned away from the viewer; <see cref="Tumble"/> is the speed.</summary>
    public float Turn;
    public float Tumble;
}
