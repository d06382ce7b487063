using Velkor.Engine.Nodes;

namespace Velkor.Engine.World.Physics;

/// <summary>
/// Notices what its node touches, however the two are moved. Solid ones also keep a <see cref="Physics.Body"/> out.
/// </summary>
public sealed class Collider : Component
{
    /// <summary>Called once for each contact, after everything has moved.</summary>
    public event Action<Collider>? Entered;

    /// <summary>Called when the contact is over, also because the other one is gone.</summary>
    public event Action<Collider>? Left;

    /// <summary>Without one, the node's rectangle.</summary>
    public HitShape? Shape { get; set; }

    /// <summary>Lets everything through.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>0 to 31; see <see cref="PhysicsWorld.Ignore"/>.</summary>
    public int Layer { get; set; }

    /// <summary>What it moves with: on its node, or above it.</summary>
    public Body? Body { get; private set; }

    internal Hull Hull { get; } = new();

    /// <summary>Tells two colliders apart in the same way in every run.</summary>
    internal int Number { get; set; }

    /// <summary>To be called when the node jumps to another place, so that it touches nothing on the way.</summary>
    public void Lift() => Hull.Forget();

    protected override void OnEnabled() => App.Physics.Add(this);

    protected override void OnDisabled()
    {
        App.Physics.Remove(this);
        Hull.Forget();
    }

    /// <summary>What is new starts its way where it is.</summary>
    internal void Begin()
    {
        if (Hull.HasStart) return;
        PlaceHull();
        Hull.Rest();
    }

    internal void Place()
    {
        Body = Node.FindAbove<Body>() is { IsRunning: true } body ? body : null;
        Body?.Colliders.Add(this);
        PlaceHull();
    }

    internal void PlaceHull()
    {
        if (Shape is not null)
        {
            Hull.Place(Shape.Corners, Shape.Radius, Node.ToWorld);
            return;
        }

        var rect = Node.Rect;
        Hull.Place([new(rect.Left, rect.Bottom), new(rect.Right, rect.Bottom), new(rect.Right, rect.Top), new(rect.Left, rect.Top)], 0, Node.ToWorld);
    }

    internal void Enter(Collider other) => Entered?.Invoke(other);

    internal void Leave(Collider other) => Left?.Invoke(other);
}
