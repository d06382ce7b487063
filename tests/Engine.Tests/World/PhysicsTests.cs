/*
 * Checks collisions, contact events, body movement and layer rules by running a headless game for
 * short spans. Colliders hang on nodes below one camera, and Add hooks their Entered and Left
 * events so that contacts land as text in _contacts. Tests then move nodes, or push bodies, let
 * time pass, and compare that list or the resulting positions. A collider without a Body serves as
 * a fixed obstacle.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;
using Velkor.Engine.World.Physics;

namespace Engine.Tests.World;

public sealed class PhysicsTests : IDisposable
{
    readonly Headless _game = new();
    readonly Camera _world;
    readonly List<string> _contacts = [];

    public PhysicsTests() => _world = new Node { Parent = App.Scenes.Active.Root }.Fill().Add(new Camera());

    /// <summary>
    /// Pairs of distances just below and above the point of contact. Both axes are offset by the
    /// distance, so circles of radius 0.5 touch up to 1 / √2 ≈ 0.707. A circle meets the box's
    /// corner while (d - 0.5) × √2 &lt; 0.5, so up to about 0.854. The triangle's slanted side runs
    /// through the origin, so the box's corner at d - 0.5 reaches it below 0.5.
    /// </summary>
    public static TheoryData<HitShape, HitShape, float, bool> Neighbours => new()
    {
        { HitShape.Box(1, 1), HitShape.Box(1, 1), 0.99f, true },
        { HitShape.Box(1, 1), HitShape.Box(1, 1), 1, false },
        { HitShape.Circle(0.5f), HitShape.Circle(0.5f), 0.7f, true },
        { HitShape.Circle(0.5f), HitShape.Circle(0.5f), 0.72f, false },
        { HitShape.Circle(0.5f), HitShape.Box(1, 1), 0.85f, true },
        { HitShape.Circle(0.5f), HitShape.Box(1, 1), 0.86f, false },
        { HitShape.Capsule(3, 1), HitShape.Circle(0.5f), 1.2f, false },
        { HitShape.Polygon(new(-1, -1), new(1, -1), new(-1, 1)), HitShape.Box(1, 1), 0.49f, true },
        { HitShape.Polygon(new(-1, -1), new(1, -1), new(-1, 1)), HitShape.Box(1, 1), 0.51f, false },
    };

    /// <summary>The second one lies up to the right of the first, as far to the side as upwards.</summary>
    [Theory]
    [MemberData(nameof(Neighbours))]
    public void Shapes_touch_where_they_are_drawn(HitShape a, HitShape b, float distance, bool touch)
    {
        Add(new() { Shape = a, IsTrigger = true }, default);
        Add(new() { Shape = b }, new(distance, distance));
        _game.Run(0.1);
        // One trigger in the pair is enough for both sides to report, hence two entries.
        Assert.Equal(touch ? 2 : 0, _contacts.Count);
    }

    [Fact]
    public void A_contact_is_reported_once_also_when_a_thin_thing_is_jumped_over()
    {
        var flyer = Add(new() { Shape = HitShape.Circle(0.2f), IsTrigger = true }, new(-5, 0), "flyer");
        var wall = Add(new() { Shape = HitShape.Box(0.01f, 4) }, default, "wall");
        // Lets the physics see the starting positions first, so that the next change of position
        // counts as a movement.
        _game.Run(0.1);
        Assert.Empty(_contacts);

        flyer.Node.Position = new(5, 0);
        _game.Run(0.1);
        // The flyer never rests on the wall, so the path between the two positions must be tested,
        // not just its ends. Entering and leaving are both reported.
        Assert.Equal(["flyer enters wall", "wall enters flyer", "flyer leaves wall", "wall leaves flyer"], _contacts);

        _contacts.Clear();
        // After Lift, the change of position is no movement through the space between, so the wall
        // is not touched on the way back.
        flyer.Lift();
        flyer.Node.Position = new(-5, 0);
        _game.Run(0.1);
        Assert.Empty(_contacts);

        flyer.Node.Position = default;
        _game.Run(0.3);
        wall.Node.Active = false;
        _game.Run(0.1);
        // The wall is switched off while the two overlap. Only the flyer, which is still active,
        // hears of the parting.
        Assert.Equal(["flyer enters wall", "wall enters flyer", "flyer leaves wall"], _contacts);
    }

    /// <summary>
    /// At 2000 units per second, even a step of 0.01 s covers 20 units, far more than the wall's
    /// thickness of 0.2.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(100)]
    [InlineData(2000)]
    public void A_body_is_stopped_by_what_is_solid(float speed)
    {
        Add(new() { Shape = HitShape.Box(0.2f, 10) }, new(3, 0));
        var body = Add(new() { Shape = HitShape.Box(1, 1) }, default).Node.Add(new Body { GravityScale = 0, Velocity = new(speed, 1) });
        _game.Run(1.2);
        // The wall's near face is at 3 - 0.1 = 2.9, and half the body's width is 0.5, so its
        // centre stops at 2.4.
        Assert.Equal(2.4f, body.Node.Position.X, 0.01f);
        // Only the speed into the wall is lost; the body keeps sliding along it.
        Assert.Equal(new Vector2(0, 1), body.Velocity);
        Assert.True(body.Node.Position.Y > 0.9f);
    }

    /// <summary>Like a vehicle that is moved from cell to cell beside a row of walls.</summary>
    [Fact]
    public void Frozen_axes_hold_and_rows_of_walls_dont_catch()
    {
        // The walls' lower edges and the body's upper edge both lie at y = 0.5, so the body slides
        // along the seams between the boxes.
        for (var i = 0; i < 6; i++) Add(new() { Shape = HitShape.Box(1, 1) }, new(i, 1));
        var body = new Node { Parent = _world }.Add(new Body { GravityScale = 0, FreezesY = true, FreezesRotation = true });
        body.Node.Add(new Collider { Shape = HitShape.Box(1, 1) });
        body.Push(new(3, 3));
        _game.Run(1);
        // The push to the right gives 3 units in a second. The upward part must leave no trace, so
        // y is compared without rounding.
        Assert.Equal((3f, 0f), (MathF.Round(body.Node.Position.X, 1), body.Node.Position.Y));
    }

    [Fact]
    public void Debris_flies_turns_and_bounces()
    {
        Add(new() { Shape = HitShape.Box(20, 1) }, new(0, -1));
        var body = new Node { Parent = _world }.Add(new Body { Bounce = 0.5f, Mass = 2 });
        body.Node.Add(new Collider { Shape = HitShape.Circle(0.5f) });
        // Divided by the mass of 2, this gives a velocity of (1, 6), and the twist below gives 90
        // degrees per second.
        body.Push(new(2, 12));
        body.Twist(180);
        _game.Run(0.6);
        // With a gravity of about 9.8, the height is 6 × 0.6 - 4.9 × 0.36 ≈ 1.8, and the rotation
        // is 90 × 0.6 = 54.
        Assert.InRange(body.Node.Position.Y, 1.7f, 1.9f);
        Assert.Equal(54, body.Node.Rotation, 2f);
        _game.Run(0.9);
        // It lands after about 1.2 s and goes up again at half the speed, 3, which makes about
        // 0.45 at 1.5 s.
        Assert.InRange(body.Node.Position.Y, 0.2f, 0.5f);
        _game.Run(3);
        // The floor's top is at -0.5, so a circle of radius 0.5 rests with its centre at 0.
        Assert.Equal(0, body.Node.Position.Y, 0.01f);
    }

    [Fact]
    public void Layers_can_ignore_each_other()
    {
        App.Physics.Ignore(1, 2);
        Add(new() { Shape = HitShape.Box(1, 1), IsTrigger = true, Layer = 1 }, default, "bullet");
        Add(new() { Shape = HitShape.Box(1, 1), Layer = 2 }, default, "cloud");
        var tank = Add(new() { Shape = HitShape.Box(1, 1), Layer = 3 }, new(0.5f, 0), "tank");
        _game.Run(0.1);
        Assert.Equal(["bullet enters tank", "tank enters bullet"], _contacts);
        // The box searched spans x from 0.7 to 1.7. The tank reaches to 1, the bullet and the
        // cloud only to 0.5.
        Assert.Equal([tank], App.Physics.FindInBox(new(1.2f, 0), new(1, 1)));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The events are hooked before the collider joins the scene, so no contact is missed. Tests
    /// that only count contacts can omit the name.
    /// </summary>
    Collider Add(Collider collider, Vector2 position, string name = "")
    {
        collider.Entered += other => _contacts.Add($"{name} enters {other.Node.Name}");
        collider.Left += other => _contacts.Add($"{name} leaves {other.Node.Name}");
        return new Node(name) { Parent = _world, Position = position }.Add(collider);
    }
}
