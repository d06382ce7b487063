using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.World.Physics;

/// <summary>Moves its node by speed and gravity; with solid colliders it is stopped by others.</summary>
public sealed class Body : Component
{
    /// <summary>In world units per second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>In degrees per second, counter-clockwise.</summary>
    public float Spin { get; set; }

    public float Mass { get; set; } = 1;

    /// <summary>How much of <see cref="PhysicsWorld.Gravity"/> pulls at it.</summary>
    public float GravityScale { get; set; } = 1;

    /// <summary>The share of the speed that it keeps when it bounces off.</summary>
    public float Bounce { get; set; }

    /// <summary>Neither speed nor collisions move it sideways.</summary>
    public bool FreezesX { get; set; }

    /// <summary>Neither speed nor collisions move it up or down.</summary>
    public bool FreezesY { get; set; }

    public bool FreezesRotation { get; set; }

    /// <summary>What moves with it, as of this step.</summary>
    internal List<Collider> Colliders { get; } = [];

    /// <summary>Changes the speed at once: the heavier it is, the less.</summary>
    public void Push(Vector2 impulse) => Velocity += impulse / Mass;

    /// <summary>The same for the spin.</summary>
    public void Twist(float impulse) => Spin += impulse / Mass;

    protected override void OnEnabled() => App.Physics.Add(this);

    protected override void OnDisabled() => App.Physics.Remove(this);

    internal void Move(float seconds, Vector2 gravity)
    {
        Velocity = Free(Velocity + gravity * GravityScale * seconds);
        if (Velocity != default) Node.WorldPosition += Velocity * seconds;
        if (!FreezesRotation) Node.Rotation += Spin * seconds;
        Colliders.Clear();
    }

    /// <summary>What the frozen axes leave of a movement.</summary>
    internal Vector2 Free(Vector2 way) => new(FreezesX ? 0 : way.X, FreezesY ? 0 : way.Y);

    internal void MoveOut(Vector2 way)
    {
        Node.WorldPosition += way;
        foreach (var collider in Colliders) collider.Hull.MoveBy(way);
    }
}
