using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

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
    public float Turn;
    public float Tumble;
}
